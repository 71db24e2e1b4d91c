TeamItem  size=628,104  + Image picture=kit/row  + TeamItem  + RowTap  + ChatLinkListener
  _ItemImg  anchor=left at=60,3 size=84,84  + Image picture=badges/Item1 touchable=no
  _Name  anchor=left pivot=left at=112,3 size=240,48  + Text style=heading color=#412162 align=left shrink=0.7 wrap=no
  _Num  anchor=right at=-222,3 size=96,40  + Text style=body shrink=0.7 wrap=no
  _Btn : kit/SmallButton  anchor=right at=-92,4 size=144,64
    Label  + Text size=30  + Lauguage id=10204
