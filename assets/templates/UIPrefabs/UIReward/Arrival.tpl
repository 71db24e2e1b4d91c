# On a counter that a reward has reached.
Arrival
  Flash  + Particles picture=kit/glow additive number=1 life=0.3,0.3 speed=0,0 size=170,170 growth=0,0.4;1,1 \
      gradient=0,#FFF3A0C0;1,#FFC63600
  Stars  + Particles picture=icons/star number=4 life=0.3,0.5 speed=160,300 size=18,30 radius=16,28 drag=3 \
      spin=-240,240 growth=0,1;0.6,1;1,0
