# A jagged bang. It shrinks away, since warm colours that fade on the blue board turn to mud.
flash
  + Particles picture=effects/flash number=1 life=0.2,0.2 speed=0,0 size=1.1,1.1 angle=0,360 \
      growth=0,0.35;0.3,1;0.6,0.85;1,0
