LossList  size=540,270 active=no  + LevelResurreclCollectTips
  _Bear  at=-186,10 size=190,210  + Image picture=baker/bust_sad keepAspect touchable=no
  Cloud  at=-90,62 pivot=left size=366,140  + Image picture=kit/bubble touchable=no
    Speech  anchor=stretch at=0,4 size=-52,-44  + Text style=body size=28 shrink=0.7  + Lauguage
  Panels  at=90,-66 size=380,128  + Row spacing=12
    _Balloon : levelflow/Loss
      Figure  name=_BalloonText
    _Magma : levelflow/Loss
      Icon  + Image picture=competitions/caramel
      Figure  name=_MagmaText
    _Stage  size=160,120
      Stage1 : rewards/ladder/Jar1  scale=0.72
      Stage2 : rewards/ladder/Jar2  scale=0.72
      Stage3 : rewards/ladder/Jar  scale=0.72
    # Beside another panel it has half this size.
    _Collect  size=160,120
      _CollectImage  at=-70,0 size=132,132  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
      _CollectText  at=72,0 size=150,90  + Text style=number size=72 shrink=0.6 wrap=no
