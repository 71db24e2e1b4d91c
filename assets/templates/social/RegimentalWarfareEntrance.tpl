RegimentalWarfareEntrance : events/Entrance  + RegimentalWarfareEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_orange
    Icon  + Image picture=teams/war_icon
    Position : kit/Badge  at=-38,46 scale=0.74  + Image picture=kit/badge_blue
      Count  name=_Ranking  + Text size=30 outline=#0A3F90
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=teams/war_icon
