BlueButton : kit/GreenButton
  Face  + Image picture=kit/button_blue_88
  Label  + Text style=buttonBlue
