Panel  size=620,186 active=no  + Image picture=kit/card_blue
  + HotAirBalloonLevelFrontItem boxes=icons/gift4,icons/gift3,icons/gift2
  _Bg1  at=0,-8 size=590,150
    Balloon  at=-236,6 size=120,120  + Image picture=icons/balloon touchable=no  + ClipPlayer clips=levelflow/float
    Words  at=-54,0 size=240,120  + Text style=label size=28 outline=#0A3F90 shrink=0.72  + Lauguage id=10429 unableSetHeight
    _Join : kit/GreenButton  at=176,2 size=200,88
      Label  + Text size=38  + Lauguage id=10409
  _Bg2  at=0,-8 size=590,150
    _Box  at=-232,6 size=120,120  + Image picture=icons/gift4 touchable=no  + ClipPlayer clips=levelflow/wobble
    Words  at=-54,0 size=230,120  + Text style=label size=32 outline=#0A3F90 shrink=0.7  + Lauguage id=10430 unableSetHeight
    _Receive : kit/GreenButton  at=176,2 size=200,88
      Label  + Text size=38  + Lauguage id=1902
  _Bg3  at=0,0 size=590,140  + Row spacing=4
    Racer1 : events/balloon/Racer
    Racer2 : events/balloon/Racer
    Racer3 : events/balloon/Racer
    Racer4 : events/balloon/Racer
    Racer5 : events/balloon/Racer
  Label  at=0,90 size=200,44  + Image picture=kit/label_pink touchable=no
    _Title  at=0,2 size=170,36  + Text style=label size=26 outline=#8A1150 shrink=0.7 wrap=no  + Lauguage unableSetHeight
