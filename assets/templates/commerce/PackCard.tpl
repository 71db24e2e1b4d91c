PackCard  size=196,490  + Image picture=kit/card_pink
  Gift  at=0,172 size=120,120  + Image picture=icons/gift1 touchable=no
  Items  at=0,-14 size=160,250  + Image picture=kit/plate_paper touchable=no  + Column
    Cell1 : commerce/PackLine
    Cell2 : commerce/PackLine
    Cell3 : commerce/PackLine
    Cell4 : commerce/PackLine
  Buy : kit/SmallButton  at=0,-180 size=152,64
    Face  + Image picture=kit/button_blue_64
    Label  + Text outline=#0A3F90
