# What requests and gifts share. The coin rises from the button.
ChatCard  size=640,164
  _BG  anchor=stretch size=0,-8  + Image picture=kit/row touchable=no
  _NameText : social/Name  at=-40,46 size=300,40  + Text size=30 color=#FFFFFF  + NameItem outlined
  _Button : kit/SmallButton  at=216,-16 size=164,64
  _Coin  at=203.79,-19.2 size=56,56  + Image picture=icons/coin touchable=no  + ClipPlayer clips=social/coin
    _CoinNum  anchor=right pivot=left size=90,44  + Text style=count align=left wrap=no
