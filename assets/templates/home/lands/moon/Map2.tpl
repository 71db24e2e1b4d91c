Map2 : home/Land
  Ground  + Image picture=places/moon2
  Smoke : home/Smoke  at=596,380 scale=0.8
  Smoke2 : home/Smoke  at=170,500 scale=0.6
  Balloon  anchor=bottomLeft at=410,1000 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
