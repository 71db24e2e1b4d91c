TreasureCell  size=300,250
  _Image1  anchor=stretch at=0,-3 size=16,18  + Image picture=kit/card_blue
  _Image2  anchor=stretchX at=0,42 size=-28,136  + Image picture=kit/plate_paper touchable=no
  _Parent  at=0,42 size=264,130  + Row
  _Btn : kit/SmallButton  at=0,-70 size=240,64
    Label  name=_BtnTime scale=1.25 size=-110,-22
    _AD  anchor=left at=32,4 size=50,50  + Image picture=icons/video touchable=no
  Shade  anchor=stretch size=8,8  + Image picture=kit/plate_dark color=#FFFFFF48 sliceScale=1.6 touchable=no
  _Lock  at=118,-66 size=68,68  + ClipPlayer clips=commerce/lock
    Padlock  size=68,68  + Image picture=icons/lock touchable=no
