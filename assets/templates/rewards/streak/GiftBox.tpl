GiftBox  size=128,128  + WinStreakGiftBox
  giftBoxSkins
    Skin0
      close  + Image picture=icons/gift4 touchable=no
      open  active=no  + Image picture=rewards/gift4_open touchable=no
    Skin1
      close  + Image picture=icons/gift3 touchable=no
      open  active=no  + Image picture=rewards/gift3_open touchable=no
    Skin2
      close  + Image picture=icons/gift2 touchable=no
      open  active=no  + Image picture=rewards/gift2_open touchable=no
    Skin3
      close  + Image picture=icons/gift1 touchable=no
      open  active=no  + Image picture=rewards/gift1_open touchable=no
  checkGo  at=44,-40 active=no  + Image picture=kit/ticked touchable=no
