SettingsTile  size=150,150  + Button
  Face  at=0,20 size=108,108  + Image picture=kit/round_blue
  Icon  at=0,27 size=62,62  + Image picture=icons/sound keepAspect
  Slant  at=0,20 size=108,108 active=no
    Face  anchor=stretch  + Image picture=kit/round_grey
    Icon  at=0,7 size=62,62  + Image picture=icons/sound keepAspect color=#FFFFFFB0
    Stroke  at=0,5 size=84,84  + Image picture=icons/off
  Label  at=0,-54 size=164,40  + Text style=body shrink=0.65 wrap=no  + Lauguage
