RewardUIForm2  anchor=stretch  + Canvas
  + RewardUIForm2 kind=Fixed step=0.12 popTime=0.3 popScale=1.25 fadeTime=0.3 declineDelay=0.8
  _Mask  anchor=stretch  + Image color=#1A0A30
  _Title  size=720,1280  + ClipPlayer clips=rewards/title
    Light  at=0,10  + ClipPlayer clips=rewards/rays
      Rays  size=900,900  + Image picture=kit/rays color=#FFE9A070 touchable=no
      Glow  size=640,640  + Image picture=kit/glow color=#FFD87090 touchable=no
    Confetti  at=0,380  + Particles picture=icons/star number=26 life=0.9,1.5 speed=350,800 size=22,44 spread=200 \
        gravity=900 drag=1 spin=-200,200 delay=0.15 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
    Banner  at=0,358
      Ribbon  size=640,112  + Image picture=kit/ribbon_pink touchable=no
      Baker  at=0,146  + Image picture=baker/peek_happy touchable=no
      Words  at=0,10 size=460,76  + Text style=title size=54 outline=#8A1150 shrink=0.55 wrap=no  + Lauguage id=9220
  _Reward : rewards/Layouts  at=0,10
  _TapToContinue  at=0,-420 active=no
    Words  size=620,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
      + ClipPlayer clips=levelflow/breathe
  _TapToContinueBtn  anchor=stretch active=no  + Image color=#00000000
  _ADBtn : rewards/DoubleButton  at=0,-380 active=no
  _NoThanks  at=0,-510 size=400,80 active=no  + Button
    Words  anchor=stretch  + Text style=title size=34 outline=#470F8C wrap=no  + Lauguage id=9222
