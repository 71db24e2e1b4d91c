ContinuePack  size=640,260  + ResurrectionActivityItem
  Card  anchor=stretch at=0,-16 size=20,10  + Image picture=kit/panel_small_gold
  Ribbon  at=0,112 size=600,112 scale=0.72  + Image picture=kit/ribbon_purple
    _Title  at=0,12 size=420,76  + Text style=title size=48 outline=#470F8C shrink=0.6 wrap=no  + Lauguage
  # Three groups of items, side by side. One that is empty is off, and the moves may stand in its place.
  Items  at=0,22 size=580,100  + Row spacing=14
    _shopItemDataStep1 : levelflow/PackItem
    _shopItemData1  size=0,100  + Row fit spacing=14
      Cell1 : levelflow/PackItem
      Cell2 : levelflow/PackItem
      Cell3 : levelflow/PackItem
    _shopItemDataStep2 : levelflow/PackItem
    _shopItemData2  size=0,100  + Row fit spacing=14
      Cell1 : levelflow/PackItem
      Cell2 : levelflow/PackItem
      Cell3 : levelflow/PackItem
      Cell4 : levelflow/PackItem
      Cell5 : levelflow/PackItem
      Cell6 : levelflow/PackItem
      Cell7 : levelflow/PackItem
    _shopItemDataStep3 : levelflow/PackItem
    _shopItemData3  size=0,100  + Row fit spacing=14
      Cell1 : levelflow/PackItem
      Cell2 : levelflow/PackItem
      Cell3 : levelflow/PackItem
  _Btn : kit/SmallButton  at=0,-72 size=260,64
    Label  name=_Price
  _Discount  at=-300,84 angle=12 size=116,116  + Image picture=kit/sticker_red touchable=no
    + ClipPlayer clips=levelflow/wobble
    _DiscountText  size=86,68  + Text style=badge size=28 shrink=0.7  + Lauguage unableSetHeight
