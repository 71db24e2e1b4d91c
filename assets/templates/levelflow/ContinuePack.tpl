ContinuePack  size=640,300  + ResurrectionActivityItem
  Card  anchor=stretch at=0,-16 size=20,10  + Image picture=kit/panel_small_gold
  Ribbon  at=0,128 size=600,112 scale=0.72  + Image picture=kit/ribbon_purple
    _Title  at=0,12 size=420,76  + Text style=title size=48 outline=#470F8C shrink=0.6 wrap=no  + Lauguage
  # A row without items is off, and the moves may stand in its place.
  Rows  at=-100,-20 size=370,220  + Column spacing=-6
    First  size=370,76  + Row spacing=20
      _shopItemDataStep1 : levelflow/PackItem
      _shopItemData1  size=0,76  + Row fit spacing=16
        Cell1 : levelflow/PackItem
        Cell2 : levelflow/PackItem
        Cell3 : levelflow/PackItem
    _shopItemDataStep2 : levelflow/PackItem
    _shopItemData2  size=370,76  + Row spacing=-8
      Cell1 : levelflow/PackItem
      Cell2 : levelflow/PackItem
      Cell3 : levelflow/PackItem
      Cell4 : levelflow/PackItem
      Cell5 : levelflow/PackItem
      Cell6 : levelflow/PackItem
      Cell7 : levelflow/PackItem
    _shopItemDataStep3 : levelflow/PackItem
    _shopItemData3  size=370,76  + Row spacing=16
      Cell1 : levelflow/PackItem
      Cell2 : levelflow/PackItem
      Cell3 : levelflow/PackItem
  Picture  at=180,26 size=150,125  + Image picture=shop/second_chance touchable=no
  _Btn : kit/SmallButton  at=180,-74 size=190,64
  _Discount  at=-274,110 angle=12 size=124,124  + Image picture=kit/sticker_red touchable=no
    + ClipPlayer clips=levelflow/wobble
    _DiscountText  size=92,72  + Text style=badge size=28 shrink=0.7  + Lauguage
