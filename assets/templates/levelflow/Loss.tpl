Loss  size=160,120
  Icon  at=-24,4 size=112,112  + Image picture=icons/balloon touchable=no
  Figure  at=32,-30 size=110,52  + Text style=count size=42 wrap=no
