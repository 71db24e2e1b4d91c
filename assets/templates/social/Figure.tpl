Figure  size=118,128  + Image picture=kit/plate_inset touchable=no
  Icon  at=0,42 size=52,52  + Image keepAspect touchable=no
  Value  at=0,1 size=108,34  + Text style=counter size=28 shrink=0.6 wrap=no
  Caption  at=0,-37 size=102,46  + Text style=small size=20 shrink=0.75  + Lauguage unableSetHeight
