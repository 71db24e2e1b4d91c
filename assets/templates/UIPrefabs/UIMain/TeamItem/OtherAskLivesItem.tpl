OtherAskLivesItem : social/ChatCard  + AskLivesItem normal=kit/row vip=kit/row_gold
  Heart  at=-254,2 size=104,104  + Image picture=icons/life touchable=no
  Words  at=-40,8 size=300,34  + Text style=body size=24 align=left shrink=0.8 wrap=no  + Lauguage id=10223
  _Scrollbar : kit/Bar  at=-40,-34 size=300,36
    Fill  + Image picture=kit/bar_pink
    _NumText  at=0,1 size=160,34  + Text style=label outline=#7D0630 wrap=no  + NameItem outlined
  _Button/Label  + Lauguage id=10224
