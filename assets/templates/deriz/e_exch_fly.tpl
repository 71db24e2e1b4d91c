ball  + SortingGroup sortingLayer=Effects order=100  + EliminateItemFly
  + Trail picture=effects/streak width=0.5 taper=0.1 time=0.2 gradient=0,#FFF48A;0.35,#FF6FA5;0.7,#C466FBA0;1,#22B8F700
  shadow  + Sprite picture=effects/glow size=0.8,0.8 color=#1A0F4560
  show
    exchange  + Sprite picture=pieces/Exchange_0 pixelsPerUnit=168.42
    exchange_super  active=no  + Sprite picture=pieces/Exchange_super pixelsPerUnit=168.42
