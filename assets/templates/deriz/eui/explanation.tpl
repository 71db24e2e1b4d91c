# Covers the head-up panel while a booster waits for its cell.
explanation  at=0,-166 active=no  + ClipPlayer clips=deriz/eui/bubble
  panel  at=0,-5 size=732,214  + Image picture=kit/panel_small_gold touchable=no
  rays  at=-250,0 size=190,190  + Image picture=kit/rays color=#FFC636 touchable=no
  icon  at=-250,0 size=124,124  + Image touchable=no
  head  at=66,30 size=490,60  + Text style=title size=46 wrap=no  + EliminateFont fontType=Word
  contain  at=66,-30 size=490,64  + Text style=body size=30  + EliminateFont fontType=Word
