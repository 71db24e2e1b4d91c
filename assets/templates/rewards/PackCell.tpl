# An item of a pack on sale.
PackCell  size=128,150  + GeneralRewardItem banner=Banner
  image  at=0,12  + Image picture=icons/coin touchable=no
  Banner  at=0,-52 size=128,52  + Image picture=kit/label_pink touchable=no
  text  at=0,-50 size=116,44  + Text style=count size=32 shrink=0.6 wrap=no
  limitless  at=0,-50 size=116,44
    limitlessText  anchor=stretch  + Text style=count size=30 shrink=0.6 wrap=no
