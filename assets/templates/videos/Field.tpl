# A field of the wheel, seen from the hub.
Field
  Glow  at=0,164 size=150,150 active=no  + Image picture=kit/glow color=#FFF3A0 touchable=no
  # Lights up when the field has won.
  Flash  at=0,150 size=230,250 active=no  + Image picture=kit/glow color=#FFF6C8 additive touchable=no  + ClipPlayer clips=videos/flash
  image  at=0,178 size=96,96  + Image picture=icons/coin keepAspect touchable=no
  text  at=0,114 size=92,40  + Text style=count size=34 shrink=0.7 wrap=no
