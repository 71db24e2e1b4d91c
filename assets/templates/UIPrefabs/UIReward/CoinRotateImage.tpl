CoinRotateImage  size=68,68  + ClipPlayer clips=rewards/coin
  Coin  size=68,68  + Image picture=icons/coin touchable=no
