# Up to four icons of one amount. The card places and scales them.
GoodsSlot  size=200,180  + Image picture=kit/plate_paper touchable=no
  Icons  at=0,-5 scale=1.08
    Icon1  size=176,176  + Image picture=icons/hammer keepAspect touchable=no
    Icon2  size=176,176  + Image picture=icons/hammer keepAspect touchable=no
    Icon3  size=176,176  + Image picture=icons/hammer keepAspect touchable=no
    Icon4  size=176,176  + Image picture=icons/hammer keepAspect touchable=no
  Amount  anchor=bottom at=0,26 size=84,40  + Text style=count size=32 shrink=0.7 wrap=no
