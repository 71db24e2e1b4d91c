RacingEntrance : events/Entrance  + RacingEntrance
  _Entrance  + Skeleton clips=social/glint
    Icon  + Image picture=icons/flag
    Glint  at=20,34 size=52,52 active=no  + Image picture=effects/sparkle touchable=no
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=icons/flag
