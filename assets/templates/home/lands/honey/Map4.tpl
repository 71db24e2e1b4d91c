Map4 : home/Land
  Ground  + Image picture=places/honey4
  Sails  anchor=bottomLeft at=540,294 scale=1.3  + Image picture=map/sails touchable=no  + ClipPlayer clips=home/turn
  Duck  anchor=bottomLeft at=206,530  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Butterfly  anchor=bottomLeft at=420,880  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
  Bee  anchor=bottomLeft at=80,1220 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
