# Clouds of flour.
puffs
  + Particles picture=effects/puff number=5 life=0.32,0.48 speed=1.2,2 size=0.34,0.5 radius=0.12,0.2 drag=6 \
      gravity=-0.8 angle=-30,30 spin=-60,60 growth=0,0.4;0.25,1;0.6,0.85;1,0
