FreeLivesItem  size=548,104  + Image picture=kit/row_pink  + FreeLivesItem
  Heart  anchor=left at=58,3 size=78,78  + Image picture=icons/life touchable=no
  _Name  anchor=left pivot=left at=110,17 size=256,42  + Text style=heading color=#412162 align=left shrink=0.7 wrap=no
  _Helps  anchor=left pivot=left at=110,-17 size=256,30  + Text style=small align=left shrink=0.8 wrap=no  + Lauguage id=10229 unableSetHeight
  _Btn : kit/SmallButton  anchor=right at=-94,4 size=148,64
    Label  + Text size=30  + Lauguage id=10230
