ContinueOffer  size=640,260  + PassCheckResurrectionItem
  Card  anchor=stretch at=0,-16 size=20,10  + Image picture=kit/panel_small_gold
  Ribbon  at=0,112 size=600,112 scale=0.72  + Image picture=kit/ribbon_gold
    Title  at=0,12 size=420,76  + Text style=title size=48 outline=#8F4708 shrink=0.6 wrap=no  + Lauguage id=1620
  Moves  at=-216,22 size=96,96  + Image picture=icons/moves touchable=no
    _Step  at=24,-26 size=90,50  + Text style=count size=40 outline=#0A3F90 wrap=no
  Perks : rewards/pass/Perks  at=56,22 scale=0.92
  m_Activate : kit/SmallButton  at=0,-72 size=260,64
    Label  + Lauguage id=10631
