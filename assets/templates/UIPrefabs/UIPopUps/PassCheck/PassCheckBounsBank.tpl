PassCheckBounsBank  size=720,380  + PassCheckBounsBank
  m_bg1  at=0,4 size=690,330  + Image picture=kit/row touchable=no
  m_bg2  at=0,4 size=690,330  + Image picture=kit/row_gold touchable=no
  Piggy  at=-216,10 size=210,210  + Image picture=icons/piggy_bank touchable=no
  Title : kit/Heading  at=110,112 size=400,52  + Text size=42  + Lauguage id=10633
  Words : kit/Paragraph  at=110,16 size=410,130  + Text size=27  + Lauguage id=10634
  Bar : kit/Bar  at=122,-100 size=310,36 scale=1.2
    Fill  name=m_slider at=5,0 size=-20,-10  + Image picture=kit/bar_gold
    m_Text  anchor=stretch at=0,1  + Text style=label wrap=no
    Coin  anchor=left size=56,56  + Image picture=icons/coin touchable=no
  Lock  at=-290,118 size=76,76  + Image picture=icons/lock touchable=no  + ClipPlayer clips=rewards/pass_lock
