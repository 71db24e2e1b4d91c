# Grass springs up below the pieces, until the lawn has grown into its place.
grow  + EliminateParticle particle=leaves
  sod
    + Particles picture=pieces/Grass_0 number=1 life=0.34,0.34 speed=0,0 size=0.76,0.76 growth=0,0.6;0.4,1;1,1 \
        sortingLayer=EItemBottom
  leaves : effects/Bits  scale=0.75
    + Particles picture=effects/leaf number=5 life=0.6,0.85 size=0.2,0.34 spread=360 drag=5 gravity=1.6 \
        spin=-200,200 colors=#5CC62F;#D3F77C sortingLayer=Effects order=12
