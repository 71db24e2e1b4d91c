# Flies nose up.
rocket  + SortingGroup sortingLayer=Effects order=100  + EliminateItemFly
  + Trail picture=effects/streak width=0.34 taper=0.2 time=0.2 gradient=0,#FFF48A;0.4,#FF8A1FC0;1,#FFFFFF00
  shadow  + Sprite picture=effects/glow size=0.7,0.7 color=#1A0F4560
  show  angle=45  + Sprite picture=pieces/Rocket_0 pixelsPerUnit=168.42
    smoke : effects/Glitter  + Particles picture=effects/puff order=-1
