Map3 : home/Land
  Ground  + Image picture=places/tea3
  Smoke : home/Smoke  at=424,900 scale=0.7
  Butterfly  anchor=bottomLeft at=350,540  + Image picture=map/butterfly_blue touchable=no  + ClipPlayer clips=home/flutter
  Bee  anchor=bottomLeft at=610,330 scale=0.85  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
  Butterfly2  anchor=bottomLeft at=330,1200  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
