# Where all forms stand. Its camera draws over the level's.
Canvas
  UICamera  tag=_TagUICamera  + Camera order=50 layers=UI
  Forms  tag=_TagCanvas  + Canvas camera=UICamera
    Normal  anchor=stretch
    Fixed  anchor=stretch
    PopUp  anchor=stretch
    _ScriptMgr
    _UIMaskPanel  anchor=stretch active=no  + Canvas  + Image
      # Turns the dark backdrop from black to plum.
      Glaze  anchor=stretch  + Image color=#220F37 additive touchable=no
