RedButton : kit/GreenButton
  Face  + Image picture=kit/button_red_88
  Label  + Text style=buttonRed
