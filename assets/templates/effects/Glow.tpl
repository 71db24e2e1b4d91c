# Soft light that swells and dies.
glow
  + Particles picture=effects/glow additive number=1 life=0.3,0.3 speed=0,0 size=1.2,1.2 \
      growth=0,0.5;0.3,1;1,0.9 gradient=0,#FFFFFF;0.3,#FFFFFF;1,#FFFFFF00
