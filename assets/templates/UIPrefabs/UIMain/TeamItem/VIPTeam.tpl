VIPTeam : social/ChatCard  + VIPTeam
  _BG  + Image picture=kit/row_gold
  Gift  at=-254,4 size=108,108  + Image picture=icons/gift1 touchable=no
  _Describe : kit/Paragraph  at=-40,-16 size=300,72  + Text size=26 align=left  + Lauguage id=10226
  _Describe2 : kit/Paragraph  at=-40,-16 size=300,72  + Text size=26 align=left  + Lauguage id=10225
  _Button/Label  + Lauguage id=165
  _ImageEffect  at=216,2 size=150,150  + Image picture=kit/rays color=#FFFFFFE0 touchable=no  + ClipPlayer clips=home/shine
  _Image  at=216,0 size=76,76  + Image picture=kit/ticked touchable=no
