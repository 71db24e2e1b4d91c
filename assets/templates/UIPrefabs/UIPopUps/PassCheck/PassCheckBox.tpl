PassCheckBox  size=720,204  + PassCheckBox popScale=1.1
  Marker  size=716,200  + Image picture=kit/plate_white color=#FF6FA5B0 touchable=no  + ClipPlayer clips=rewards/pass_marker
  Rail : kit/Bar  at=0,102 angle=-90 size=124,36
    Fill  name=m_Slider
  m_Schedule  size=96,96
    _scheduleBG1  + Image picture=rewards/biscuit_iced touchable=no
    _scheduleBG2  + Image picture=rewards/biscuit_plain touchable=no
    m_Text  at=0,2 size=64,56  + Text style=count size=36 outline=#4A2010 wrap=no
    m_Star  size=60,60  + Image picture=icons/star touchable=no
  L : rewards/pass/Side  at=-204,0
  R : rewards/pass/Side  at=204,0
    Card  + Image picture=kit/row_gold
    Lock  at=108,60 size=68,68  + Image picture=icons/lock touchable=no  + ClipPlayer clips=rewards/pass_lock
  m_FirstItem  at=204,0 size=278,180  + Image picture=kit/row_gold  + Button
    _HeadPortrait : social/Head  at=-52,4 scale=0.95
    Lives  at=72,4 size=100,100  + Image picture=icons/life touchable=no
      Eight  at=0,4 size=70,60  + Text text=8 style=badge size=48 wrap=no
