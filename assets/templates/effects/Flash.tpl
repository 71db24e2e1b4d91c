# A jagged bang.
flash
  + Particles picture=effects/flash number=1 life=0.2,0.2 speed=0,0 size=1.1,1.1 angle=0,360 \
      growth=0,0.35;0.3,1;0.6,0.9;1,0.2 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
