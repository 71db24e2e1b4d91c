Count  size=84,112
  icon  at=0,20 size=68,68  + Image keepAspect touchable=no
  count  at=0,-36 size=84,36  + Text style=count size=30 shrink=0.6 wrap=no
