# Marks the cell that a bee has chosen.
mark  + EliminateParticle particle=.
  + Particles picture=effects/target number=1 life=0.95,0.95 speed=0,0 size=0.9,0.9 spin=120,120 \
      growth=0,1.9;0.25,0.95;0.45,1.08;0.7,0.95;1,1 gradient=0,#FFFFFF00;0.2,#FFFFFF;0.8,#FFFFFF;1,#FFFFFF00 \
      sortingLayer=Effects order=25
