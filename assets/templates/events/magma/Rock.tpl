Rock  size=0,0  + MagmaRock
  _Effect  at=0,-14 size=270,110 active=no  + Image picture=competitions/ripple touchable=no
  _Mask  size=240,134  + RectMask
    _Rock  + Image picture=competitions/rock touchable=no
