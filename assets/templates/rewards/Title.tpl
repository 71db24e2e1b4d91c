Title  size=720,1280  + ClipPlayer clips=rewards/title
  # What lies below shows through a form's mask, but not through this.
  Ground  at=0,-106 size=700,1012 active=no  + Image picture=kit/panel_super touchable=no
    Velvet  anchor=stretch at=0,5 size=-76,-86  + Image picture=kit/plate_white color=#34135C touchable=no
  Light  at=0,10  + ClipPlayer clips=rewards/rays
    Rays  size=900,900  + Image picture=kit/rays color=#FFE9A070 touchable=no
    Glow  size=640,640  + Image picture=kit/glow color=#FFD87090 touchable=no
  Confetti  at=0,380  + Particles picture=icons/star number=26 life=0.9,1.5 speed=350,800 size=22,44 spread=200 \
      gravity=900 drag=1 spin=-200,200 delay=0.15 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
  Banner  at=0,358
    Ribbon  size=640,112  + Image picture=kit/ribbon_pink touchable=no
    Baker  at=0,146  + Image picture=baker/peek_happy touchable=no
    Words  at=0,10 size=460,76  + Text style=title size=54 outline=#8A1150 shrink=0.55 wrap=no  + Lauguage id=9220
