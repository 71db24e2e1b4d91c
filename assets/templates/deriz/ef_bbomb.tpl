# Two bombs. The hits run outwards from 0.5 s to 0.87 s.
bombs : effects/Merge
  whole  + Sprite picture=pieces/Bomb_0
  wave : effects/Wave  + Particles delay=0.5 life=0.5,0.5 size=9.5,9.5 growth=0,0.1;0.5,0.7;1,1 color=#FFCB1F
  smoke : effects/Puffs
    + Particles delay=0.52 number=20 life=0.5,0.75 speed=7,14 drag=4.5 radius=0.5,0.8 size=0.9,1.45 \
        colors=#FFFDF4;#FFC98A;#FFFDF4
  bang : effects/Flash  + Particles delay=0.5 life=0.34,0.34 size=5.8,5.8 color=#FF8A1F
  heart : effects/Flash  + Particles delay=0.5 life=0.3,0.3 size=4.3,4.3 color=#FFCB1F
  core : effects/Flash  + Particles delay=0.5 life=0.26,0.26 size=2.8,2.8
  sprinkles : effects/Bits
    + Particles picture=effects/sprinkle delay=0.52 number=30 life=0.6,0.85 speed=7,15 size=0.26,0.4 spread=360 \
        colors=#FFFFFF;#FFE36B;#FF6FA5;#8A4A30
