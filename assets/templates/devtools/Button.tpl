# Only its width may change. The tools are not translated, so their texts have no id.
Button  size=300,64  + Button reach=0,64
  Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_blue_64 touchable=no
  Caption  anchor=stretch at=0,3 size=-32,-12  + Text style=buttonBlue size=28 shrink=0.6 wrap=no
