ChristmasGiftPackageUIForm  anchor=stretch  + Canvas  + ChristmasGiftPackageUIForm kind=PopUp backdrop=Translucence
  Window : commerce/OfferWindow
    Head/Awning  + Image picture=shop/awning_holiday
    Head/Title  at=0,16  + Text outline=#0E5428  + Lauguage id=1641
    Stage/Picture  + Image picture=shop/holiday
    Coins  at=0,-526 size=540,150
      Coin  size=128,128  + Image picture=icons/coins_pile
      _CoinText  size=0,150  + Text size=62  + Lauguage unableSetHeight
    Goods  active=no
    Timer  at=8,316
    _OldBuyText  anchor=bottom at=0,240 size=0,56  + Text style=heading size=50 wrap=no fit=width
      Stroke  anchor=stretchX at=0,-2 angle=7 size=20,4  + Image color=#F42C45 touchable=no
