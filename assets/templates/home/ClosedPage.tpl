# A page whose feature has not opened yet.
ClosedPage : home/Page
  Sign  at=0,10 size=720,960  + RectMask
    Rays  at=0,110 size=720,720  + Image picture=kit/rays color=#FFFFFFB0 touchable=no  + ClipPlayer clips=home/shine
    Picture  at=0,110 size=300,300  + Image keepAspect touchable=no  + ClipPlayer clips=home/bob
    Ribbon  at=0,-140 size=560,112  + Image picture=kit/ribbon_pink touchable=no
      Label  at=0,10 size=400,64  + Text style=title size=48 shrink=0.55 wrap=no  + Lauguage id=9405
