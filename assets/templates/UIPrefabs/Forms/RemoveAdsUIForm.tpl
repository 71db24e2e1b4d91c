RemoveAdsUIForm  anchor=stretch  + Canvas  + RemoveAdsUIForm kind=PopUp backdrop=Translucence
  Window : commerce/OfferWindow  size=660,900
    Head/Title  + Lauguage id=10800
    Stage/Picture  size=348,290  + Image picture=shop/no_ads
    Sticker  active=no
    Line : kit/Paragraph  anchor=top at=0,-524 size=540,104  + Lauguage id=10801
    Coins  at=0,-630
      _CoinText  name=_CoinNum
    Goods  active=no
    Timer  active=no
