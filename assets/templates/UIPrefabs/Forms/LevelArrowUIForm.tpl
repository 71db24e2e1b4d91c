LevelArrowUIForm  anchor=stretch  + Canvas  + LevelArrowUIForm kind=PopUp backdrop=Translucence
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    Coins : levelflow/TopCoins
  Window : levelflow/Window  at=0,-10 size=660,800
    Head/Title  size=470,84
    Showcase : kit/Inset  anchor=top at=0,-318 size=530,272
      Light  size=524,266  + RectMask
        Rays : levelflow/Rays  size=620,620  + Image color=#FFFFFFD0
      Pictures  + ClipPlayer clips=levelflow/float
        Hammer  size=200,200  + Image picture=icons/hammer touchable=no
        Horizon  size=200,200  + Image picture=icons/brush touchable=no
        Vertical  size=200,200  + Image picture=icons/cannon touchable=no
        Shuffle  size=200,200  + Image picture=icons/dice touchable=no
        Bomb  size=200,200  + Image picture=icons/bomb touchable=no
        Cube  size=200,200  + Image picture=icons/ball touchable=no
        Planes  size=200,200  + Image picture=icons/bees touchable=no
      Amount  at=128,-78 size=160,80  + Text style=number size=64 wrap=no
    Description : kit/Paragraph  anchor=bottom at=0,280 size=520,110  + Text size=36
    Buy : kit/LargeButton  anchor=bottom at=0,144
      Label  active=no
      Cost  anchor=stretch at=0,6  + Row spacing=10
        Coin  size=76,76  + Image picture=icons/coin touchable=no
        Price  size=140,96  + Text style=buttonLarge wrap=no fit=width
    Collect : kit/LargeButton  anchor=bottom at=0,144  + ClipPlayer clips=levelflow/breathe
      Label  + Lauguage id=165
