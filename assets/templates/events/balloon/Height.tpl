Height  size=720,60  + Image picture=competitions/height touchable=no
  Plate  anchor=left at=20,0 size=38,38  + Image picture=events/rank touchable=no
    Wins  size=30,30  + Text style=counter size=22 shrink=0.6 wrap=no
  Plate2  anchor=right at=-20,0 size=38,38  + Image picture=events/rank touchable=no
    Wins  size=30,30  + Text style=counter size=22 shrink=0.6 wrap=no
