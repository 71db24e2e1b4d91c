PackItem  size=70,76
  Icon  at=0,6 scale=0.5  + Image picture=icons/bomb touchable=no
  Amount  at=0,-26 size=84,30  + Text style=label size=24 shrink=0.8 wrap=no
