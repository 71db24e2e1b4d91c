# Give `Head/Title` its id, and `Head/Awning` and `Stage/Picture` their pictures.
OfferWindow : kit/Window  at=0,-60 size=660,960
  Head/Close  name=_Close
  Head/Baker  active=yes
  Stage  anchor=top at=0,-315 size=570,330  + RectMask
    Rays  size=520,520  + Image picture=kit/rays color=#FFC636D0 touchable=no  + ClipPlayer clips=levelflow/rays
    Picture  at=0,8 size=324,270  + Image keepAspect touchable=no  + ClipPlayer clips=home/bob
  Sticker : commerce/Sticker  anchor=top at=196,-236 angle=-12 scale=1.1
    Text  name=_Sale
  Coins  anchor=top at=0,-480 size=540,80  + Row spacing=10
    Coin  size=76,76  + Image picture=icons/coin touchable=no
    _CoinText  size=0,80  + Text style=gold size=72 wrap=no fit=width
  Goods : kit/Inset  anchor=top at=0,-600 size=540,136
    _Item  anchor=stretch  + Row
  Timer : events/Timer  anchor=bottom at=8,246
  _Buy : kit/LargeButton  anchor=bottom at=0,136  + ClipPlayer clips=commerce/price
    Label  name=_BuyText
