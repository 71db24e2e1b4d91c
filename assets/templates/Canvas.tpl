# Where all forms stand. Its camera draws over the level's.
Canvas
  UICamera  tag=_TagUICamera  + Camera order=50 layers=UI
  Forms  tag=_TagCanvas  + Canvas camera=UICamera
    # The darkness behind the top pop-up, and what is still seen of the form that closed last.
    Seen  + Dimming  + Afterimage
    # What a tab showed before it was turned.
    Turned  + Afterimage seconds=0.08
    # Comes down over one place and goes up before the next.
    Awning  anchor=stretch  + Awning picture=kit/awning_top_normal sortingLayer=Overlay order=32000
      Sheet  anchor=stretch  + Canvas sortingLayer=Overlay order=32000  + Group alpha=0  + Image
    Normal  anchor=stretch
    Fixed  anchor=stretch
    PopUp  anchor=stretch
    _ScriptMgr
    # Takes the touches beside the top pop-up, and is never seen itself.
    _UIMaskPanel  anchor=stretch active=no  + Canvas  + Group alpha=0  + Image
