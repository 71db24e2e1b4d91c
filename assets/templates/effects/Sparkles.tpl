# Glitter that drifts apart.
sparkles
  + Particles picture=effects/sparkle number=6 life=0.4,0.62 speed=1.4,3 size=0.2,0.4 radius=0.15,0.3 drag=4.5 \
      spin=-120,120 growth=0,0.2;0.25,1;0.6,0.8;1,0
