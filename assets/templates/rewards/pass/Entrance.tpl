PassCheckEntrance : events/Entrance  + PassCheckEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_purple
    Icon  at=0,21 size=68,68  + Image picture=icons/ticket
    Bar : kit/Bar  at=0,-15 size=150,36 scale=0.5
      Fill  name=m_ProgressBar
    _RedDot/Count  name=m_numberbgText
  _PassCheckIconAni : rewards/IconFlight
