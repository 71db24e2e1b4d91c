Map3 : home/Land
  Ground  + Image picture=places/candy3
  Butterfly  anchor=bottomLeft at=350,560  + Image picture=map/butterfly_blue touchable=no  + ClipPlayer clips=home/flutter
  Balloon  anchor=bottomLeft at=330,820 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
  Bee  anchor=bottomLeft at=640,420 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
