# Only its width may change.
GreenButton  size=400,88  + Button
  Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_green_88 touchable=no
  Label  anchor=stretch at=0,4 size=-48,-16  + Text style=button shrink=0.55 wrap=no  + Lauguage
