target  + ClipPlayer clips=deriz/eui/counter
  hook
    show  size=62,62  + Image keepAspect touchable=no
  number  at=0,-44 size=66,40  + Text style=count size=33 shrink=0.7 wrap=no  + EliminateFont fontType=Digit
  ok  at=0,-38 size=46,46 active=no  + Image picture=icons/tick touchable=no  + ClipPlayer clips=deriz/eui/pop
