Map1 : home/Land
  Ground  + Image picture=places/moon1
  Smoke : home/Smoke  at=430,850 scale=0.6
  Duck  anchor=bottomLeft at=104,548 scale=0.8  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
