Map1 : home/Land
  Ground  + Image picture=places/coast1
  Boat  anchor=bottomLeft at=612,318 scale=1.1  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
  Duck  anchor=bottomLeft at=470,930  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Butterfly  anchor=bottomLeft at=330,520  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
