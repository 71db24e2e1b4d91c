Benefit  size=520,76
  Icon  anchor=left at=40,0 size=76,76  + Image keepAspect touchable=no
  Words  anchor=stretch at=48,0 size=-96,0  + Text style=heading align=left shrink=0.7  + Lauguage
