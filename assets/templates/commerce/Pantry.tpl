Pantry  anchor=stretch  + Canvas
  # The foot of a long screen.
  Further  at=0,-792 size=2160,1600  + Image picture=shop/pantry tiled
  Wall  size=2160,1600  + Image picture=shop/pantry tiled
  Rays  at=0,420 size=420,420  + Image picture=kit/rays color=#FFE9A8D0 touchable=no  + ClipPlayer clips=levelflow/rays
  Chest  at=0,426  + Image picture=shop/chest_treasure touchable=no
  Timer : events/Timer  at=8,322 scale=0.9
  _Parent
  Header  anchor=stretchTop pivot=top size=0,150  + ScreenTopSafeArea
    Awning : home/TopAwning  at=0,-150  + Image picture=kit/awning_top_super
    Title  anchor=top at=0,-60 size=500,84  + Text style=title size=60 outline=#470F8C shrink=0.5 wrap=no
      + Lauguage id=10802
    _Close : kit/CloseButton  anchor=topRight at=-56,-62
