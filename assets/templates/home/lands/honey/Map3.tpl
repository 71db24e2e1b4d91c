Map3 : home/Land
  Ground  + Image picture=places/honey3
  Bee  anchor=bottomLeft at=392,290  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Bee2  anchor=bottomLeft at=640,370 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Butterfly  anchor=bottomLeft at=330,650  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
