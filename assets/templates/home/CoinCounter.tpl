# Give a copy `+ MainCionColumn`, `+ LevelCionColumn` or, where a tap leads nowhere, `+ CionColumn`.
CoinCounter  size=240,64  + Button
  Plate  anchor=stretchX size=-44,56  + Image picture=kit/counter
  Text  anchor=stretch at=4,1 size=-116,-16  + Text text=0 style=counter size=30 shrink=0.6 wrap=no
  Icon  anchor=left at=30,0 size=70,70 tag=coin  + Image picture=icons/coin
  Add  anchor=right at=-24,-2  + Image picture=kit/add
