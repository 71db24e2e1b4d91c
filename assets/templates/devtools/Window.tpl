# A window whose height follows its children.
Window : kit/Window  + Column fit spacing=16 padding=0,20,0,76
  Head/Close  active=no
