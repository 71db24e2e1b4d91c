DoubleLabel  size=128,52  + Image picture=kit/label_green  + Button  + CollegeDoubleLabel
  Piece  anchor=left at=22,2 size=54,54  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
  _Double  at=20,2 size=68,44  + Text style=buttonSmall shrink=0.6 wrap=no  + Lauguage unableSetHeight
  _clock  at=0,-36 size=104,30  + Image picture=kit/timer touchable=no  + Countdown time=_clockText
    _clockText  anchor=stretch size=-12,-2  + Text style=timer size=20 shrink=0.7 wrap=no
    _Finished  anchor=stretch size=-12,-2 active=no  + Text style=timer size=20 shrink=0.6 wrap=no  + Lauguage id=2752 unableSetHeight
