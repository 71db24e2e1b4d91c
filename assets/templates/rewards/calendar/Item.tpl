Item  size=68,110  + DailyBonusRewardItem
  image  at=0,10 scale=0.58  + Image picture=icons/coin touchable=no
  text  at=0,-34 size=84,36  + Text style=count size=28 shrink=0.6 wrap=no
  _Hook  at=26,34 size=38,38 active=no  + Image picture=kit/ticked touchable=no
