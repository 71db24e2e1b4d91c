# Where the hammer strikes.
strike  + EliminateParticle particle=stars  + SortingGroup sortingLayer=Effects order=9400
  flash  + Particles picture=kit/glow number=1 life=0.3,0.3 speed=0,0 size=2.6,2.6 additive growth=0,0.4;0.3,1;1,1.1 \
      gradient=0,#FFF6C8;1,#FFC63600
  rays  + Particles picture=kit/rays number=1 life=0.35,0.35 speed=0,0 size=2.8,2.8 growth=0,0.3;1,1 \
      gradient=0,#FFFFFF;1,#FFF3A000
  stars  + Particles picture=icons/star number=9 life=0.45,0.7 speed=3,5.5 drag=3 gravity=6 size=0.22,0.38 \
      spin=-400,400 growth=0,1;0.7,1;1,0 order=1
