EmailEntrance : events/Entrance  + EmailEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_green
    Icon  + Image picture=icons/mail
