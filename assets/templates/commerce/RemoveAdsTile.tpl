RemoveAdsWinUIForm  anchor=topLeft pivot=top at=80,0 size=128,198  + RemoveAdsWinUIForm  + ScreenTopSafeArea
  _Buy  anchor=stretch at=0,-11 size=0,-22 active=no  + Button
    Tile  at=0,14 size=140,156  + Image picture=kit/tile_blue touchable=no
    Icon  at=0,40 size=72,72  + Image picture=icons/no_ads touchable=no
    Coins  at=0,-12 size=120,30  + Row spacing=2
      Coin  size=28,28  + Image picture=icons/coin touchable=no
      _CoinNum  size=0,30  + Text style=label size=24 outline=#0A3F90 wrap=no fit=width
    Price  at=0,-58 size=128,52  + Image picture=kit/label_green touchable=no
      _BuyText  anchor=stretch at=0,2 size=-20,-10  + Text style=buttonSmall size=28 shrink=0.75 wrap=no
