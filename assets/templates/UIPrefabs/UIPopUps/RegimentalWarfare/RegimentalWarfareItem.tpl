RegimentalWarfareItem : social/PrizeRow  + RegimentalWarfareItem  + RowTap  + ChatLinkListener
  _EntranceAnimation
    Plate/Icon  + Image picture=teams/war_icon
    _GiftBox
      noInfinite  at=0,-34 size=96,30  + Text style=label size=24 shrink=0.7 wrap=no
      limitless  at=0,-34 size=96,30  + Text style=label size=24 outline=#8A1150 shrink=0.7 wrap=no
