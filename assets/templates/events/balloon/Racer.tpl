Racer  size=112,140  + HotAirBalloonLevelFrontHeadItem grounds=kit/row_own,kit/row
  _BG  anchor=stretch  + Image picture=kit/row touchable=no
  _Head : social/Head  at=0,32 scale=0.5
  _Name : social/Name  at=0,-15 size=98,26  + Text size=20 color=#3E2162 align=centre shrink=0.9
  _Level  at=0,-43 size=96,32  + Text style=count size=27 shrink=0.7 wrap=no
  _Ranking  at=-40,54 size=40,40  + Image picture=events/rank touchable=no
    _RankingTxt  size=28,28  + Text style=counter size=22 shrink=0.7 wrap=no
