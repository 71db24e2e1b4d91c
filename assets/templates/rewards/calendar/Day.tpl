Day  size=176,190  + DailyBonusItem  + ClipPlayer clips=rewards/sweet
  Tray  anchor=stretch size=4,8  + Image picture=kit/slot touchable=no
  Today  anchor=stretch size=4,8 active=no  + Image picture=kit/slot_selected touchable=no
  Open  at=0,-12 size=0,0
    Wrapper  size=150,120  + Image picture=rewards/wrapper color=#FFD6D2 touchable=no
    _ItemImage  size=0,110  + Row fit
      Item1 : rewards/calendar/Item
      Item2 : rewards/calendar/Item
      Item3 : rewards/calendar/Item
      Item4 : rewards/calendar/Item
  _Candy  at=0,-12 size=144,102  + Image picture=rewards/sweet_red touchable=no
  Label  anchor=top at=0,-14 size=150,52 scale=0.9  + Image picture=kit/label_blue touchable=no
    Day  anchor=stretch at=0,2 size=-28,-10  + Text style=label size=28 outline=#0A3F90 shrink=0.6 wrap=no  + Lauguage unableSetHeight
  Burst : UIPrefabs/UIReward/Arrival  scale=1.8 active=no
