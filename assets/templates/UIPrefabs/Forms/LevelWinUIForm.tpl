LevelWinUIForm  anchor=stretch  + Canvas  \
    + LevelWinUIForm kind=PopUp backdrop=Translucence star=icons/star highstar=icons/star_rainbow
  Rays : levelflow/Rays  at=0,400
  Confetti : levelflow/Confetti  at=0,380
  Window : levelflow/Window  at=0,-50 size=660,880
    Head
      HappyBaker : levelflow/Baker  + Image picture=baker/peek_happy  + ClipPlayer clips=levelflow/baker_cheering
    CompetitionPart  anchor=top at=0,-320 size=540,320 active=no
      Glow  size=520,340  + Image picture=kit/glow color=#FFD95A touchable=no
      Trophy  size=250,250  + Image picture=icons/trophy touchable=no  + ClipPlayer clips=levelflow/pop
    Heading : kit/Heading  anchor=bottom at=0,408 size=530,52  + Text size=40  + Lauguage id=9104
    Targets : levelflow/Targets  anchor=bottom at=0,304
      Row/Target1/Show/Count  active=no
      Row/Target1/Show/Tick  active=yes
      Row/Target2/Show/Count  active=no
      Row/Target2/Show/Tick  active=yes
      Row/Target3/Show/Count  active=no
      Row/Target3/Show/Tick  active=yes
      Row/Target4/Show/Count  active=no
      Row/Target4/Show/Tick  active=yes
    # Last, since a star comes in three times as large and must pass over all else.
    MapPart  anchor=top at=0,-330 size=540,320
      Glow  at=0,50 size=600,330  + Image picture=kit/glow color=#FFD95A touchable=no
      Score  at=0,-80 size=360,68  + Text style=number size=54 wrap=no
      Stars  at=0,46
        First : levelflow/StarSlot  at=-172,-16 angle=14
        Second : levelflow/StarSlot  at=0,14 scale=1.16
        Third : levelflow/StarSlot  at=172,-16 angle=-14
    Buttons  anchor=bottom at=0,144 size=540,128  + Row spacing=24  + ClipPlayer clips=levelflow/pop
      Video  size=220,128 active=no  + Button
        Face  anchor=stretch at=0,-5 size=40,50  + Image picture=kit/button_blue_128 touchable=no
        Film  at=-56,6 size=76,76  + Image picture=icons/video touchable=no
        Coins  at=42,20 size=72,72  + Image picture=icons/coins touchable=no
        VideoCoins  at=42,-20 size=110,44  + Text style=buttonBlue size=34 wrap=no
      Next : kit/LargeButton  size=300,128  + ClipPlayer clips=levelflow/breathe
        Label  size=-48,-24  + Lauguage id=9105
  WinStreak : rewards/streak/ProgressBar  at=0,-540 active=no
  RemoveAdsWinUIForm : commerce/RemoveAdsTile
