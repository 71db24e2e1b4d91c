RewardUIForm2  anchor=stretch  + Canvas  + FadeIn darkens=0.3
  + RewardUIForm2 kind=Fixed step=0.12 popTime=0.3 popScale=1.25 fadeTime=0.3 declineDelay=0.8
  _Mask  anchor=stretch  + Image color=#1A0A30
  _Title : rewards/Title
    Ground  active=yes
    Light/Rays  size=700,700
  _Reward : rewards/Layouts  at=0,10
  _TapToContinue  at=0,-420 active=no
    Words  size=560,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
      + ClipPlayer clips=levelflow/breathe
  _TapToContinueBtn  anchor=stretch active=no  + Image color=#00000000
  _ADBtn : rewards/DoubleButton  at=0,-380 active=no
  _NoThanks  at=0,-510 size=400,80 active=no  + Button
    Words  anchor=stretch  + Text style=title size=34 outline=#470F8C wrap=no  + Lauguage id=9222
