Map4 : home/Land
  Ground  + Image picture=places/candy4
  Boat  anchor=bottomLeft at=206,560  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
  Butterfly  anchor=bottomLeft at=350,200  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
  Butterfly2  anchor=bottomLeft at=640,980  + Image picture=map/butterfly_blue touchable=no  + ClipPlayer clips=home/flutter
