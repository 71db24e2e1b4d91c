RacingBox  size=128,128  + RacingBox  + ClipPlayer clips=social/chest
  Glow  at=0,4 size=210,210 active=no  + Image picture=kit/glow color=#FFF3A0 touchable=no
  _Box  size=116,116  + Button
    Picture  pivot=bottom at=0,-60 size=120,120  + Image picture=icons/chest_copper touchable=no
  _Number  at=0,-120 size=110,44  + Image picture=kit/plate_paper touchable=no
    _NumberText  anchor=stretch at=0,1 size=-16,-6  + Text style=counter shrink=0.7 wrap=no
  _View : kit/SmallButton  at=0,-126 size=160,64 scale=0.86 active=no
    Label  + Lauguage id=165
  _Cancel  at=0,-122 active=no  + Image picture=kit/ticked touchable=no
