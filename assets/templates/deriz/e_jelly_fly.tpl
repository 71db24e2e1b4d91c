copy  + SortingGroup sortingLayer=Effects order=100  + EliminateItemFly
  shadow  + Sprite picture=objects/jelly_bear pixelsPerUnit=336.84 color=#1A0F4540
  show  + Sprite picture=objects/jelly_bear pixelsPerUnit=336.84
    glitter : effects/Glitter  + Particles number=4 radius=0.1,0.3 order=-1
