prize  + SortingGroup sortingLayer=Effects order=100  + EliminateItemFly baseShowSpinePlay=no
  + Trail picture=effects/streak width=0.5 taper=0.1 time=0.16 gradient=0,#FFC2DAE0;1,#FF6FA500
  shadow : deriz/objects/Art  + Sprite picture=pieces/DoughNut_0 color=#1A0F4540
  show
    glitter : effects/Glitter  + Particles number=4 radius=0.2,0.4 colors=#FFFFFF;#FFC2DA order=-1
    spine  + Skeleton clips=deriz/objects/doughnut skin=strawberry
      body : deriz/objects/Art  + Sprite picture=pieces/DoughNut_0
