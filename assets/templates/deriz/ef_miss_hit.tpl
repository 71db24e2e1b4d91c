# A bee lands with a splash of honey, hops, and is gone.
landing  + SortingGroup sortingLayer=Effects order=40  + EliminateParticle particle=honey
  ring : effects/Ring  + Particles size=1.5,1.5 color=#FFF3A0
  bang : effects/Flash  + Particles size=1.4,1.4 color=#FFC636
  core : effects/Flash  + Particles size=0.9,0.9
  honey : effects/Bits
    + Particles picture=effects/drop number=8 aligned angle=0,0 spin=0,0 size=0.2,0.32 speed=3,4.5 \
        colors=#FFC636;#FFF3A0
  bee
    + Particles picture=pieces/Missle_0 number=1 life=0.42,0.42 speed=5,5 spread=30 gravity=20 size=0.7,0.7 \
        spin=-90,90 growth=0,0.8;0.3,1;0.65,0.9;1,0
