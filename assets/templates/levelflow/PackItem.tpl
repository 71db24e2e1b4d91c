PackItem  size=80,76 scale=1.3
  Icon  at=0,4 scale=0.5  + Image picture=icons/bomb touchable=no
  Amount  at=0,-24 size=76,30  + Text style=label size=22 shrink=0.75 wrap=no
