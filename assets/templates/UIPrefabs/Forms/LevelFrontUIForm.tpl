LevelFrontUIForm  anchor=stretch  + Canvas  + LevelFrontUIForm kind=PopUp backdrop=Translucence
  Panel
    Glow  at=0,390 size=700,560  + Image picture=kit/glow color=#FFE9A880 touchable=no
    _SweepingCoins : levelflow/CoinFountain  at=0,350
    CoinLevel  at=0,402  + ClipPlayer clips=levelflow/pop
      Left  at=-150,-16 size=150,150  + Image picture=icons/coins touchable=no
      Right  at=150,-16 size=150,150  + Image picture=icons/coins flipX touchable=no
      Pile  at=0,14 size=230,230  + Image picture=icons/coins_pile touchable=no
    Window : levelflow/Window  at=0,-100 size=660,880
      Head
        NormalLevel : levelflow/Baker
      Body  anchor=stretch at=0,-50 size=-120,-236  + Column spacing=10
        HardLabel : levelflow/KindLabel
          Words  + Lauguage id=9101
        SuperHardLabel : levelflow/KindLabel  + Image picture=kit/label_purple
          Words  + Text outline=#470F8C  + Lauguage id=9102
        _Target  size=530,196
          Heading : kit/Heading  anchor=top at=0,-22  + Lauguage id=9103
          Targets : levelflow/Targets  anchor=bottom at=0,74
        _LevelFrontThirdOrderActivity : rewards/ladder/Ladder  active=no
        PropSlots : levelflow/PropSlots
        Gap  size=10,8
        Buttons : levelflow/PlayButtons
      _CollegeDoubleLabel : rewards/collect/DoubleLabel  anchor=topRight at=-110,-188 active=no
    Balloons : events/balloon/Panel  at=0,-646
