WinStreakEntrance : events/Entrance  + WinStreakEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_green
    Icon  + Image picture=rewards/lemon
    m_progressRoot  at=0,13 size=44,44  + Image picture=kit/badge_blue touchable=no
      m_progressText  anchor=stretch at=0,2  + Text style=badge outline=#0A3F90 wrap=no
  _PassCheckIconAni : rewards/IconFlight  + PassCheckIconAni picture=rewards/lemon
