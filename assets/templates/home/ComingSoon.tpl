ComingSoon  size=560,112  + Image picture=kit/ribbon_pink touchable=no
  Label  at=0,10 size=400,64  + Text style=title size=48 shrink=0.55 wrap=no  + Lauguage id=9405
