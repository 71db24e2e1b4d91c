ShopSmallItem  size=680,130  + ShopSmallItem
  _Background  anchor=stretch  + Image picture=kit/row
  _Picture  at=-250,6 scale=0.62  + Image picture=shop/coins touchable=no
  _Coins  at=-30,4 size=240,72  + Text style=gold size=56 align=left shrink=0.7 wrap=no
  _Buy : kit/SmallButton  at=214,4 size=212,64
    Label  name=_Price  + Text size=38
