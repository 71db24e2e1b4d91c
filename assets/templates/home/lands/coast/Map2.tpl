Map2 : home/Land
  Ground  + Image picture=places/coast2
  Boat  anchor=bottomLeft at=480,300  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
  Duck  anchor=bottomLeft at=440,840  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Boat2  anchor=bottomLeft at=660,690 scale=0.7  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
