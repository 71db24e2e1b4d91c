LevelCoinWinUIForm  anchor=stretch  + Canvas  + LevelCoinWinUIForm kind=PopUp backdrop=Translucence countSeconds=0.9
  Rays : levelflow/Rays  at=0,350
  Fountain : levelflow/CoinFountain  at=0,350
  Window : levelflow/Window  at=0,-50 size=660,800
    Head
      Title  + Lauguage id=9104
      HappyBaker : levelflow/Baker  + Image picture=baker/peek_happy  + ClipPlayer clips=levelflow/baker_cheering
    Treasure  anchor=top at=0,-310 size=540,280
      Glow  size=560,340  + Image picture=kit/glow color=#FFD95A touchable=no
      Pile  size=250,250  + Image picture=icons/coins_pile touchable=no  + ClipPlayer clips=levelflow/pop
    Sum : kit/Inset  anchor=bottom at=0,298 size=400,112
      Coin  at=-128,0 size=84,84  + Image picture=icons/coin touchable=no  + ClipPlayer clips=levelflow/wobble
      Amount  at=40,2 size=240,90  + Text style=gold wrap=no
    Collect : kit/LargeButton  anchor=bottom at=0,144  + ClipPlayer clips=levelflow/breathe
      Label  + Lauguage id=1902
