GreyButton : kit/GreenButton
  Face  + Image picture=kit/button_grey_88
  Label  + Text style=buttonGrey
