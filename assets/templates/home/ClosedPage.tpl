# A page whose feature has not opened yet.
ClosedPage : home/Page
  Sign  at=0,10 size=720,960  + RectMask
    Rays  at=0,110 size=720,720  + Image picture=kit/rays color=#FFFFFFB0 touchable=no  + ClipPlayer clips=home/shine
    Picture  at=0,110 size=300,300  + Image keepAspect touchable=no  + ClipPlayer clips=home/bob
    Ribbon : home/ComingSoon  at=0,-140
