NotGettingItem  size=680,60  + NotGettingItem  + TeamEventRowEntrance
  _EntranceAnimation  anchor=stretch
    Pill  size=560,48  + Image picture=kit/plate_dark color=#FFFFFFE0 touchable=no
      Words  anchor=stretch size=-40,-8  + Text size=25 shrink=0.7 wrap=no  + Lauguage id=10249
