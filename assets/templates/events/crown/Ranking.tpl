# `_BG1` shows while the competition runs, `_BG2` once it has a result.
Ranking : events/RankingPage
  Head/Info  name=_detailed
  Head/Banner
    _BG1  anchor=stretch  + Image picture=kit/row_blue
    _BG2  anchor=stretch  + Image picture=kit/row_gold
      Caption : kit/Heading  at=-226,40 size=190,36  + Text size=26  + Lauguage id=10426
      _CrownText  at=-226,-16 size=190,76  + Text style=gold size=56 shrink=0.6 wrap=no  + Lauguage unableSetHeight
      Prize  at=-50,6 size=120,120  + ClipPlayer clips=levelflow/float
        _GiftBoxImage  size=120,120  + Image picture=icons/gift1 touchable=no
      _Play : kit/GreenButton  at=178,4 size=270,88
        Label  + Lauguage id=1902
      NoGift : kit/Paragraph  at=96,4 size=430,110  + Text size=28  + Lauguage id=10424
    NoResultYet  anchor=stretch active=no  + Image picture=kit/row_gold
      Words : kit/Paragraph  size=600,110  + Text size=28  + Lauguage id=722
