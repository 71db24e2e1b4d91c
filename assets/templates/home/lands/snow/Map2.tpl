Map2 : home/Land
  Ground  + Image picture=places/snow2
  Sails  anchor=bottomLeft at=540,931 scale=1.2  + Image picture=map/sails touchable=no  + ClipPlayer clips=home/turn
  Balloon  anchor=bottomLeft at=400,520 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
