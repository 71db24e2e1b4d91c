# The saucer hovers and charges for 1.5 s. Then it is off, and a wave runs over the board at 20 units a second.
takeoff  + SortingGroup sortingLayer=Effects order=70  + ClipPlayer clips=effects/takeoff
  + EliminateParticle particle=confetti
  dust : effects/Puffs  at=0,-0.5  + Particles number=10 speed=1.5,3 colors=#FFFDF4;#A6F4FF
  gather : effects/Sparks
    + Particles number=40 length=1.1 life=0.4,0.4 radius=2,2.8 speed=-6,-5 drag=0 size=0.6,0.9 colors=#A6F4FF;#FFF48A
  saucer
    rays  + Sprite picture=effects/rays size=3,3 color=#A6F4FF additive
    body : deriz/objects/Art  + Sprite picture=objects/ufo_flying
  wave : effects/Wave  + Particles delay=1.5 life=0.5,0.5 size=20,20 growth=0,0.06;1,1 color=#A6F4FF
  bang : effects/Flash  + Particles delay=1.5 life=0.3,0.3 size=4.5,4.5 color=#FFE95A
  confetti : effects/Bits
    + Particles picture=effects/star delay=1.5 number=24 life=0.7,1 speed=5,14 size=0.25,0.45 spread=360 gravity=4 \
        colors=#A6F4FF;#FFE03A;#FFFFFF
