TeamInfoItem : social/FigureRow  size=612,104  + TeamInfoItem myScore=#FFFFFF otherScore=#FFFFFF
  _EntranceAnimation
    _RankImg  at=44,3 size=70,70
    _RankTxt  at=44,3 size=60,52
    _headPortrait  at=122,3
    Names  at=176,3 size=216,88
      _Name  size=216,44  + Text size=30 color=#412162
      _Note  at=-44,-21 size=128,28  + Text shrink=0.75
    _trophy : social/Trophies  anchor=left at=358,-22 size=72,28
      Cup  at=-30,0 size=30,30
      _trophyText  at=10,0 size=48,28  + Text size=22 align=left
    Helps  anchor=right at=-166,3 size=92,78
      _Helps  at=0,22 size=84,26  + Text style=small size=20 shrink=0.7 wrap=no  + Lauguage id=10237 unableSetHeight
        + OwnColor own=#1E449A other=#594969
      Heart  at=-26,-12 size=34,34  + Image picture=icons/life touchable=no
      _HelpsNum  at=20,-12 size=52,38  + Text style=counter shrink=0.6 wrap=no  + OwnColor own=#183576 other=#543475
    Plate  at=-64,3 size=100,78
      _Level  size=82,26  + OwnColor other=#935834
