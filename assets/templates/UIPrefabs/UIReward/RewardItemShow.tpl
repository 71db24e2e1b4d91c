RewardItemShow  size=128,128  + ItemShow
  _image  + Image picture=icons/coin touchable=no
  _text  at=0,-66 size=156,48  + Text style=count size=38 shrink=0.6 wrap=no
