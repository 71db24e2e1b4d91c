# The one big green button of a form. Only its width may change.
LargeButton  size=420,128  + Button
  Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_green_128 touchable=no
  Label  anchor=stretch at=0,6 size=-64,-24  + Text style=buttonLarge shrink=0.55 wrap=no  + Lauguage
