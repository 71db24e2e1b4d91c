PassCheckShopItem  size=680,300  + PassCheckShopItem
  Card  anchor=stretch at=0,-3 size=16,18  + Image picture=kit/card_gold
  Rays  at=-222,40 size=230,230  + Image picture=kit/rays color=#FFFFFFB0 touchable=no  + ClipPlayer clips=home/shine
  Picture  at=-222,40 scale=0.86  + Image picture=shop/pass touchable=no
  Plate  at=98,42 size=448,170  + Image picture=kit/plate_paper touchable=no
    Perks : rewards/pass/Perks
  Title  at=-134,-98 size=370,64  + Text style=title size=44 outline=#8F4708 align=left shrink=0.55 wrap=no  + Lauguage id=1620
  m_Activate : kit/SmallButton  at=196,-96 size=250,64
    Label  + Lauguage id=10631
