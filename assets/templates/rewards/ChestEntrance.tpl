ChestEntrance : events/Entrance
  _Entrance
    _Bg  + Image picture=kit/tile_blue
    Icon  active=no
    _TimingBG  active=no
    _SkeletonGraphicGiftbox  at=0,13 size=0,0  + Skeleton clips=rewards/star_chest
      _Image  size=76,76  + Image picture=icons/chest5 touchable=no
        Emblem  at=0,-6 size=30,30  + Image picture=icons/star touchable=no
    Bar : kit/Bar  at=0,-41 size=122,36 scale=0.82
      Fill  name=_Schedule  + Image picture=kit/bar_green
      _Text  anchor=stretch at=0,1  + Text style=label size=25 wrap=no
    _RedDot/Count  name=_DotText
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=icons/star
    countIcon  active=no
