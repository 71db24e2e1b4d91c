Entrance : events/Entrance  + HotAirBalloonEntrance tiles=kit/tile_green,kit/tile_gold timers=kit/timer,kit/label_gold
  _Entrance
    Icon  + Image picture=icons/balloon
    Rank  at=-34,42 size=40,40  + Image picture=events/rank touchable=no
      _Ranking  size=28,28  + Text style=counter size=22 shrink=0.7 wrap=no
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=icons/balloon
