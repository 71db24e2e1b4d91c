# The glow behind the button on which the avatar stands.
effect_guanka_anniu  size=180,180  + ClipPlayer clips=home/glow
  Ring  + Image picture=map/current_glow color=#FFF3A0 touchable=no
  Halo  + Image picture=map/current_glow touchable=no
