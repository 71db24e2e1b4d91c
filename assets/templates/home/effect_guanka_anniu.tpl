# The glow behind the button on which the avatar stands. It alone tells the newest level from a passed one.
effect_guanka_anniu  size=180,180  + ClipPlayer clips=home/glow
  Rays  size=290,290  + Image picture=kit/rays color=#FFE14A touchable=no
  Ring  + Image picture=map/current_glow color=#FFF3A0 touchable=no
  Halo  + Image picture=map/current_glow touchable=no
  Plate  size=134,130  + Image color=#00000000  # takes touches for the button
