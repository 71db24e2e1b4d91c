PropSlot  size=148,148  + Button
  Body  size=148,148  + ClipPlayer clips=levelflow/slot
    Locked  anchor=stretch size=8,8  + Image picture=kit/slot_locked touchable=no
      Lock  size=84,84  + Image picture=icons/lock touchable=no  + ClipPlayer clips=kit/lock
    Plain  anchor=stretch size=8,8  + Image picture=kit/slot touchable=no
    Selected  anchor=stretch size=16,16  + Image picture=kit/slot_selected touchable=no
    Icon  at=0,2 size=104,104  + Image picture=icons/bomb touchable=no
    Highlight  at=-44,48 size=36,16 angle=35  + Image picture=kit/disc color=#FFFFFF90 touchable=no
    Stock : kit/Badge  at=54,-54
    Plus  at=54,-54 size=56,56  + Image picture=kit/add touchable=no
    Tick  at=54,-54  + Image picture=kit/ticked touchable=no
    Endless  at=50,52 size=68,68  + Image picture=icons/endless touchable=no
    Timer  at=0,-68 size=132,32  + Image picture=kit/timer touchable=no
      Time  anchor=stretch size=-16,0  + Text style=timer wrap=no
