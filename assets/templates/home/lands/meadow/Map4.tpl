Map4 : home/Land
  Ground  + Image picture=places/meadow4
  Boat  anchor=bottomLeft at=190,560  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
  Duck  anchor=bottomLeft at=280,500 scale=0.8  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Balloon  anchor=bottomLeft at=96,980 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
  Butterfly  anchor=bottomLeft at=640,980  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
