Stage  size=176,250
  Card  anchor=stretch size=4,8  + Image picture=kit/slot touchable=no
  Stand  at=0,-8 scale=0.92
  Wins  anchor=top at=0,-8 size=60,60  + Image picture=kit/badge_gold touchable=no
    Number  anchor=stretch at=0,2  + Text text=1 style=label size=36 outline=#8F4708 wrap=no
  cover  at=0,-18 size=156,190  + Image picture=kit/plate_white color=#FFF6E2A0 touchable=no
  hook  anchor=bottomRight at=-22,22  + Image picture=kit/ticked touchable=no
