LoagingUIForm  anchor=stretch  + Canvas  + LoagingUIForm closeDelete
  # A short screen cuts off more sky than ground, so that the words stay below the baker.
  Garden  anchor=0.5,0.3 pivot=0.5,0.3 size=2320,1600  + ScreenScaleSafeAreaAutomatic least=1
    Middle  + Image picture=places/start
    Left  at=-760,0  + Image picture=places/start_left
    Right  at=760,0  + Image picture=places/start_right
  Logo  anchor=0.5,0.8  + Image picture=places/logo  + ClipPlayer clips=home/bob
  Juggled  anchor=bottom at=0,100 size=300,80 scale=0.7  + ClipPlayer clips=home/juggle
    First  at=-84,0 size=76,76  + Image picture=icons/life
    Second  size=76,76  + Image picture=icons/star
    Third  at=84,0 size=76,76  + Image picture=icons/coin
  Loading  anchor=bottom at=0,44 size=520,56  + Text style=count size=40 wrap=no  + Lauguage id=1701
  progressBarRoot : kit/Bar  anchor=bottom at=0,44 size=380,36 scale=1.5 active=no
    Fill  name=fill
    progressText  anchor=stretch  + Text style=label wrap=no
