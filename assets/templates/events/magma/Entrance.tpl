Entrance : events/Entrance  + MagmaEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_pink
    Icon  + Image picture=competitions/caramel
    _scheduleBG  at=0,-18 size=150,36 scale=0.5  + Image picture=kit/bar_track touchable=no
      _schedule  anchor=stretch size=-10,-10  + Image picture=kit/bar_green touchable=no
