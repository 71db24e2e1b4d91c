# Two colour balls whirl round each other for 2.4 s; then a wave runs over the board at 20 units a second.
ruin  + SortingGroup sortingLayer=Effects order=70  + ClipPlayer clips=effects/ruin
  gather : effects/Sparks
    + Particles number=80 length=1.9 life=0.4,0.4 radius=2.6,3.4 speed=-7,-6 drag=0 size=0.7,1.1 \
        colors=#FF8F86;#A6F4FF;#D3F77C;#FFF48A;#F8CFFF
  charge
    dusk  + Sprite picture=effects/glow size=5.5,5.5 color=#2A1244
    rays  + Sprite picture=effects/rays size=3,3 color=#FFD970 additive
    pair
      first  at=-0.5,0  + Sprite picture=effects/ball size=0.8,0.8
      second  at=0.5,0  + Sprite picture=effects/ball size=0.8,0.8
    whole  + Sprite picture=effects/ball size=0.8,0.8
  wave : effects/Wave  + Particles delay=2.4 life=0.4,0.4 size=16,16 growth=0,0.08;1,1 color=#FFF6C8
  bang : effects/Flash  + Particles delay=2.4 life=0.3,0.3 size=5,5 color=#FFE95A
  core : effects/Flash  + Particles delay=2.4 life=0.26,0.26 size=3.4,3.4
  confetti : effects/Bits
    + Particles picture=effects/star delay=2.4 number=44 life=0.8,1.2 speed=5,17 size=0.25,0.5 spread=360 gravity=4 \
        colors=#FF5C6C;#4FD0FF;#8BE04A;#FFE03A;#D98CFF
  normal
  super : effects/Wave  active=no  + Particles delay=3.4 life=0.4,0.4 size=16,16 growth=0,0.08;1,1 color=#FFC636
