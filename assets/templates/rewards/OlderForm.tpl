# Of the older reward forms, which nothing opens. The code switches all of the parts off at each opening.
OlderForm  anchor=stretch  + Canvas  + FadeIn darkens=0.12
  _BG  anchor=stretch  + Image color=#1A0A30D8
  Parts
    _BackgroundEffects  at=0,-120 size=0,0  + ClipPlayer clips=rewards/rays
      Rays  size=1100,1100  + Image picture=kit/rays color=#FFE9A070 touchable=no
    _ADBtn : rewards/DoubleButton  at=0,-472
    _NoThanks  at=0,-590 size=400,80  + Button
      Words  anchor=stretch  + Text style=title size=34 outline=#470F8C wrap=no  + Lauguage id=9222
    _TapToContinue  at=0,-580 size=620,64  + Text style=title size=40 outline=#470F8C wrap=no  + Lauguage id=541
  _RewardList : rewards/Layouts  at=0,250 active=no
  _Item  size=0,0
