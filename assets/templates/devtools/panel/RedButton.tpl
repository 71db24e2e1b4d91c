RedButton : devtools/panel/Button
  Control/Face  + Image picture=kit/button_red_64
  Control/Caption  + Text style=buttonRed
