Map2 : home/Land
  Ground  + Image picture=places/meadow2
  Sails  anchor=bottomLeft at=530,948 scale=1.25  + Image picture=map/sails touchable=no  + ClipPlayer clips=home/turn
  Duck  anchor=bottomLeft at=210,520 scale=0.9  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Butterfly  anchor=bottomLeft at=120,390  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
