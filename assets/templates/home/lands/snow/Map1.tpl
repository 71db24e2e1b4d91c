Map1 : home/Land
  Ground  + Image picture=places/snow1
  Smoke : home/Smoke  at=596,386 scale=0.8
  Duck  anchor=bottomLeft at=210,520 scale=0.9  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
