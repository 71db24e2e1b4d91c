# A ring that widens fast and fades.
ring
  + Particles picture=effects/ring number=1 life=0.32,0.32 speed=0,0 size=1.4,1.4 \
      growth=0,0.3;0.2,0.65;0.5,0.88;1,1 gradient=0,#FFFFFF;0.4,#FFFFFF;1,#FFFFFF00
