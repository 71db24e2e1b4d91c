LevelResurreclUIForm  anchor=stretch  + Canvas  + LevelResurreclUIForm kind=PopUp backdrop=Translucence
  + KeptBright tag=_TagGoals
  # The streak and the coins share the top of the screen.
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    WinStreakFailTips : rewards/streak/FailTips  anchor=top at=0,-50 scale=0.74 active=no
    _CoinRoot : levelflow/TopCoins  anchor=topRight at=-152,-64
  _LevelResurreclUIFormRect  anchor=stretch at=0,-112  + Column spacing=-16
    Window : levelflow/Window  + Column fit spacing=12 padding=0,0,0,68
      # Clear of the chilies.
      Head/Title  size=440,84  + Lauguage id=9210
      # Clear of the goals that stay bright above the form.
      Head/SuperHard  at=-290,48
      Head/Baker  active=yes  + Image picture=baker/peek_sad
      _LevelResurreclShow  size=540,236  + LevelResurreclShow flightTime=0.55 bee=icons/bee
        Tray : kit/Inset  at=0,28 size=530,176
        _PoprItem  at=0,28 size=520,170  + Row spacing=4
          Moves : levelflow/ContinueItem  size=150,150
            Icon  at=0,4 scale=1.6  + Image picture=icons/moves
            Amount  at=54,-62 size=170,100  + Text style=number size=84 outline=#0A3F90
          Item1 : levelflow/ContinueItem
          Item2 : levelflow/ContinueItem
          Item3 : levelflow/ContinueItem
        _ShowSetpDescribe : kit/Heading  at=0,-92  + Text size=36
        _ExtraStepsPath
          Over  at=110,160
          Down  at=0,130
        _ExtraSteps  at=226,128  + ClipPlayer clips=levelflow/extra_steps
          _ExtraStepsText  size=108,108  + Image picture=kit/sticker_red touchable=no
            Amount  size=96,70  + Text style=badge size=52 wrap=no
      _LevelResurreclCollectTips : levelflow/LossList  size=540,236  + LevelResurreclCollectTips leastBalloonLevel=1
      _DoublingIndividualQuit : events/crown/Quit  size=540,236
      _PlayOnCoin : levelflow/PriceButton
        Label  + Lauguage id=9211
        _ResurreclCoinText : levelflow/Price
        _hand2 : levelflow/Hand
      _PlayOnAD : kit/BlueButton  size=440,88
        Label  at=-20,4 size=-256,-16  + Lauguage id=539
        Video  anchor=left at=64,4 size=68,68  + Image picture=icons/video touchable=no
        VideoMoves  anchor=right at=-72,4 size=90,64  + Text style=gold size=48 wrap=no
        _hand1 : levelflow/Hand
    _LevelResurreclScrollView  anchor=stretchX size=0,320 active=no
      + LevelResurreclScrollView slidingTime=0.3 slidingCurve=OutCubic
      Pages  anchor=stretch  + ScrollRectBase horizontal vertical=no
        Content  anchor=stretch
          PackPage  anchor=stretch
            _ResurrectionActivityItem : levelflow/ContinuePack  at=0,10
          PassPage  anchor=stretch
            _PassCheckResurrectionItem : rewards/pass/ContinueOffer  at=0,10
      _Navigation  anchor=bottom at=0,26 size=200,32  + Row spacing=24  + LevelResurreclNavigation
        Dot1  + Image picture=kit/dot_on reach=52,80  + LevelResurreclNavigationBtn
        Dot2  + Image picture=kit/dot_off reach=52,80  + LevelResurreclNavigationBtn
