SystemMessagesItem  size=680,0  + SystemMessagesItem  + Column fit padding=0,6
  Pill  size=560,0  + Image picture=kit/plate_dark color=#FFFFFFE0 touchable=no  + Column fit padding=0,12
    _Text  size=520,0  + Text size=23 shrink=1 fit=height  + Lauguage
