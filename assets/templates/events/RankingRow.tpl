# Give the root a kind of `RankingRow`.
RankingRow  size=680,104
  _EntranceAnimation  anchor=stretch
    _BG  anchor=stretch  + Image picture=kit/row
    _RankImg  anchor=left at=50,3 size=78,78  + Image picture=icons/medal_gold touchable=no
    _RankTxt  anchor=left at=50,3 size=72,52  + Text style=count size=38 shrink=0.55 wrap=no
    _headPortrait : social/Head  anchor=left at=136,3 scale=0.66
    _logo  anchor=left at=136,3 size=84,84 active=no  + Image picture=badges/Item1 touchable=no
    Names  anchor=left pivot=left at=192,3 size=250,88
      _Name : social/Name  size=250,44  + Text color=#3E2162
      _Note  at=0,-21 size=250,28  + Text style=small align=left wrap=no
    _GiftBox  anchor=right at=-200,4 size=72,72 active=no  + Image picture=icons/gift1 keepAspect  + Button
    Plate  anchor=right at=-76,3 size=116,56  + Image picture=kit/plate_inset touchable=no
      Icon  anchor=left at=2,1 size=50,50  + Image picture=icons/crown keepAspect touchable=no
      _Text  anchor=stretch at=12,0 size=-40,-10  + Text style=counter size=32 shrink=0.6 wrap=no
