# On a piece that a beam has caught, until it goes.
hit  + SortingGroup sortingLayer=Effects order=25
  halo  + Sprite picture=effects/ring size=0.86,0.86 color=#FFF6C8
  flash : effects/Glow  + Particles size=1.1,1.1 life=0.2,0.2 color=#FFE9B0
  glitter : effects/Glitter  + Particles inWorld=no number=3 length=0.4 radius=0.3,0.4 speed=0,0.2
