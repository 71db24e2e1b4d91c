# Streaks that shoot outwards.
sparks
  + Particles picture=effects/spark aligned number=8 life=0.22,0.32 speed=4,6 size=0.3,0.45 radius=0.2,0.3 drag=6 \
      growth=0,0.6;0.25,1;1,0
