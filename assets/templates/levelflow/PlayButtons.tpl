# Play, and beside it the same with a bomb and a missile for a video.
PlayButtons  size=540,128  + Row spacing=24
  _ADPlay  size=228,128 active=no  + Button
    Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_blue_128 touchable=no
    Video  at=-62,6 size=76,76  + Image picture=icons/video touchable=no
    Bomb  at=10,8 size=72,72  + Image picture=icons/bomb touchable=no
    Missile  at=64,8 size=68,68  + Image picture=icons/bee touchable=no
  _Play : kit/LargeButton  size=300,128  + ClipPlayer clips=levelflow/breathe
    Label  size=-48,-24  + Lauguage id=9100
