Prop  size=132,132  + Image picture=kit/tile_blue  + Button
  icon  at=0,4 size=96,96  + Image keepAspect touchable=no
  mark  at=50,-48  + Image picture=kit/ticked touchable=no
