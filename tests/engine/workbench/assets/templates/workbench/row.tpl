Row  anchor=stretchX size=0,88  + Image picture=kit/row  + Button
  Icon  anchor=left at=52,2 size=64  + Image picture=icons/coin
  Name  anchor=left pivot=left at=96,2 size=170,50  + Text text=Coins style=heading align=left
