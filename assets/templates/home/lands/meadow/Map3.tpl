Map3 : home/Land
  Ground  + Image picture=places/meadow3
  Smoke : home/Smoke  at=424,900 scale=0.7
  Bee  anchor=bottomLeft at=512,300  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Bee2  anchor=bottomLeft at=380,530 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Butterfly  anchor=bottomLeft at=60,600  + Image picture=map/butterfly_blue touchable=no  + ClipPlayer clips=home/flutter
