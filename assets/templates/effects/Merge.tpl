# Two swapped special pieces circle each other and become one, which swells. Drawn for a swap to the right.
merge  + SortingGroup sortingLayer=Effects order=60  + ClipPlayer clips=effects/merge
  + EliminateParticle lineBombRotateRoot=pair lineBombLeftGOs=pair/from lineBombRightGOs=pair/to
  dusk  + Sprite picture=effects/glow size=3.6,3.6 color=#2A1244E0
  rays  + Sprite picture=effects/rays size=3,3 color=#FFD970 additive
  gather : effects/Sparks  + Particles number=14 length=0.28 life=0.2,0.2 radius=1.5,1.9 speed=-7,-6 drag=0
  pair
    from  + Sprite pixelsPerUnit=168.42
    to  + Sprite pixelsPerUnit=168.42
  whole  + Sprite pixelsPerUnit=168.42
