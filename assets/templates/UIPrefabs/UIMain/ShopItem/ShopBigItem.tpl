ShopBigItem  size=680,300  + ShopBigItem
  _Background  anchor=stretch at=0,-3 size=16,18  + Image picture=kit/card_purple
  Rays  at=-218,36 size=230,230  + Image picture=kit/rays color=#FFFFFFB0 touchable=no  + ClipPlayer clips=home/shine
  _Picture  at=-218,50 scale=0.86  + Image picture=shop/chest_small touchable=no
  Amount  at=-218,-36 size=220,56  + Row spacing=4
    Coin  size=48,48  + Image picture=icons/coin touchable=no
    _Coins  size=0,56  + Text style=number size=48 wrap=no fit=width
  TwoGroups  at=114,42  + Row spacing=12
    Slot4 : commerce/GoodsSlot
    Slot5 : commerce/GoodsSlot
  ThreeGroups  at=114,42
    Slot1 : commerce/GoodsSlot  at=-128,0 size=156,180
    Slot2 : commerce/GoodsSlot  at=35,0 size=156,180
    Slot3 : commerce/GoodsSlot  at=163,0 size=86,180
      Icons  at=0,-14 scale=1.2
  _Title  at=-116,-98 size=396,56  + Text style=title size=42 align=left shrink=0.6 wrap=no  + Lauguage
  _Buy : kit/SmallButton  at=214,-96 size=212,64
    Label  name=_Price  + Text size=38
  _Discount : commerce/Sticker  at=-298,118 scale=0.8
    Text  name=_DiscountText
  _Mark  at=-218,140 size=400,112 scale=0.62  + Image picture=kit/ribbon_gold touchable=no
    _MarkText  at=0,12 size=290,70  + Text style=title size=46 outline=#8F4708 shrink=0.55 wrap=no  + Lauguage
