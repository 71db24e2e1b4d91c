PassCheckTitle  size=720,96  + PassCheckTitle
  m_Free  at=-204,-8 size=220,52 scale=1.15  + Image picture=kit/label_blue  + Button
    Words  anchor=stretch at=0,2 size=-36,-8  + Text style=label size=30 outline=#0A3F90 shrink=0.6 wrap=no  + Lauguage id=2203 unableSetHeight
  m_Vip  at=204,-8 size=220,52 scale=1.15  + Image picture=kit/label_purple  + Button
    Words  anchor=stretch at=0,2 size=-36,-8  + Text text=VIP style=label size=30 outline=#470F8C wrap=no
    Crown  anchor=left at=24,8 size=60,60 angle=14  + Image picture=icons/crown touchable=no
