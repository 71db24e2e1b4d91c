Map4 : home/Land
  Ground  + Image picture=places/tea4
  Butterfly  anchor=bottomLeft at=390,330  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
  Bee  anchor=bottomLeft at=330,1210 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Butterfly2  anchor=bottomLeft at=60,620  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
  Balloon  anchor=bottomLeft at=410,820 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
