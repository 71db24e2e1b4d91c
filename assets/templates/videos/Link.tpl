Link  size=520,80  + Image picture=kit/plate_paper  + Button
  Label  anchor=stretch at=-24,1 size=-128,-16  + Text style=heading size=34 color=#0B6FD6 shrink=0.65 wrap=no  + Lauguage
  Arrow  anchor=right at=-44,0 size=52,52  + Image picture=kit/round_blue touchable=no
    Sign  at=0,3 size=28,28  + Image picture=icons/next keepAspect touchable=no
