# A tile of the map's columns. Give the root its class, `_Bg` its colour and `Icon` its picture.
Entrance  size=96,112
  _Entrance  anchor=stretch active=no  + Button  + ClipPlayer clips=events/entrance
    _Bg  at=0,6 size=112,112  + Image picture=kit/tile_blue touchable=no
    Icon  at=0,13 size=72,72  + Image picture=icons/star keepAspect touchable=no
    _TimingBG  at=0,-41 size=100,30  + Image picture=kit/timer touchable=no  + Countdown time=_Timing
      _Timing  anchor=stretch size=-12,-2  + Text style=timer size=20 shrink=0.7 wrap=no
      _Finished  anchor=stretch size=-12,-2 active=no  + Text style=timer size=20 shrink=0.6 wrap=no  + Lauguage id=2752 unableSetHeight
    _RedDot : kit/Badge  at=38,46 scale=0.68 active=no
      Count  + Text text=! size=34
