# Only its width may change.
SmallButton  size=200,64  + Button
  Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_green_64 touchable=no
  Label  anchor=stretch at=0,3 size=-32,-12  + Text style=buttonSmall shrink=0.55 wrap=no  + Lauguage unableSetHeight
