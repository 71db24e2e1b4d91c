Tab  size=280,80  + Image picture=kit/tab_off  + Button pressScale=1  + TabButton on=kit/tab_on off=kit/tab_off
  Label  anchor=stretch at=0,-2 size=-40,-20  + Text style=count size=38 shrink=0.55 wrap=no  + Lauguage
