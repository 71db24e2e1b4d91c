Sticker  angle=12 size=128,128  + Image picture=kit/sticker_red touchable=no  + ClipPlayer clips=levelflow/wobble
  Text  size=92,74  + Text style=badge size=31 shrink=0.6  + Lauguage unableSetHeight
