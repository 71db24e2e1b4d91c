Map1 : home/Land
  Ground  + Image picture=places/meadow1
  Smoke : home/Smoke  at=596,400 scale=0.8
  Duck  anchor=bottomLeft at=540,852  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
  Bee  anchor=bottomLeft at=384,578  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Butterfly  anchor=bottomLeft at=390,1220  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
