booster  size=132,100  + Button
  background
    normal  size=170,134  + Image picture=kit/inset touchable=no
    hard  size=170,134 active=no  + Image picture=kit/inset color=#FFE6F8 touchable=no
    icon  at=-4,0 size=88,88  + Image
    prompt  active=no  + ClipPlayer clips=deriz/eui/prompt
      rays  size=170,170  + Image picture=kit/rays color=#FFC636 touchable=no
      icon  at=-4,0 size=88,88  + Image
    lock  size=68,68 active=no  + Image picture=icons/lock material=grey  + ClipPlayer clips=kit/lock
  numberBG  at=46,-28 size=52,52 scale=0.92  + Image picture=kit/badge_red
    num  at=0,2 size=42,36  + Text style=badge size=28 shrink=0.7 wrap=no  + EliminateFont fontType=Digit
  add  at=46,-28 scale=0.95 active=no  + Image picture=kit/add
  free  at=0,-38 size=140,52 scale=0.8 active=no  + Image picture=kit/label_green
    freeText  at=0,2 size=116,38  + Text style=buttonSmall size=30 shrink=0.6 wrap=no  + EliminateFont fontType=Word
  infinite  at=0,-38 size=112,32 active=no  + Image picture=kit/timer
    sign  at=44,64 size=42,42  + Image picture=icons/endless
    time  size=100,28  + Text style=timer wrap=no  + EliminateFont fontType=Digit
