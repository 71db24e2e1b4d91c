ThreeInOneGiftPackUIForm  anchor=stretch  + Canvas  + ThreeInOneGiftPackUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-70 size=660,1040
    Head/Close  name=_Close
    Head/Baker  active=yes
    Head/Title  + Lauguage id=1650
    Card1 : commerce/PackCard  at=-186,106  + Image picture=kit/card_orange
      Gift  + Image picture=icons/gift6
      Items  name=_Item1
      Buy  name=_Buy1
        Label  name=_BuyText1
    Card2 : commerce/PackCard  at=0,106  + Image picture=kit/card_pink
      Gift  + Image picture=icons/gift3
      Items  name=_Item2
      Buy  name=_Buy2
        Label  name=_BuyText2
    Card3 : commerce/PackCard  at=186,106  + Image picture=kit/card_purple
      Gift  + Image picture=icons/gift7
      Items  name=_Item3
      Buy  name=_Buy3
        Label  name=_BuyText3
    Band  at=0,-168 size=760,112 scale=0.86  + Image picture=kit/ribbon_gold touchable=no
      Label  at=-50,12 size=440,70  + Text style=title size=52 outline=#8F4708 shrink=0.6 wrap=no  + Lauguage id=10803
    Sticker : commerce/Sticker  at=218,-196 angle=-12 scale=1.1
      Text  name=_BuyDiscountText
    _Buy : kit/LargeButton  at=0,-296  + ClipPlayer clips=commerce/price
      Label  name=_BuyText
    Timer : events/Timer  at=8,-418
