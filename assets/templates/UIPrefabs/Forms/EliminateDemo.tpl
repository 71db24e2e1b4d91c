EliminateDemo  anchor=stretch  + Canvas  + EliminateDemo
  wallpaper  anchor=stretch  + Image picture=kit/wallpaper_cream tiled

  # On the awning, clear of the board and the goals.
  levelInfo  anchor=topLeft pivot=topLeft at=8,-4 size=280,64 active=no  + Image picture=kit/plate_dark sliceScale=0.6
    runtimeLevelShow  at=0,14 size=256,28  + Text size=22 wrap=no
    starCountText  at=0,-14 size=256,28  + Text size=22 shrink=0.7 wrap=no
  Rate  anchor=topRight pivot=topRight at=-8,-4 size=124,36  + Image picture=kit/plate_dark sliceScale=0.6
    FPS  anchor=stretch size=-16,0  + Text text=FPS: size=22 shrink=0.7 wrap=no
  chest  anchor=topRight at=-176,-36 active=no
    videoPropChestButton : kit/RoundButton  at=-68,0 size=60,60  + Button reach=60,60
      Icon  at=0,4 size=36,36  + Image picture=icons/video
    videoPropChestGO  size=68,68 active=no  + Image picture=icons/chest1 keepAspect  + Button reach=68,68
    videoPropChestMoveGO  size=48,48 active=no  + Image picture=icons/chest1 keepAspect touchable=no

  selectWindow : devtools/Window
    Head/Title  + Text text="Match test"
    levelInput : devtools/match/Line
      Caption  + Text text=Level
      levelDown : kit/RoundButton  at=-3,0 size=64,64
        Icon  at=0,4 size=34,34  + Image picture=icons/previous
      levelNumberText : devtools/Field  at=115,0  + InputField text=1
      levelUp : kit/RoundButton  at=233,0 size=64,64
        Icon  at=0,4 size=34,34  + Image picture=icons/next
    subLevelInput : devtools/match/Line
      Caption  + Text text=Attempt
      playTimesText : devtools/Field  at=115,0 size=300,60  + InputField text=1
    playerType : devtools/match/Line
      Caption  + Text text="Player type"
      playerTypeButton : devtools/Choice  at=115,0 size=300,60  + DropDown options=None,A,B,C,D,E,F,G
    dynamicStrategyButton : devtools/match/Line
      Caption  + Text text=Strategy
      dynamicStrategyTypeDropdown : devtools/Choice  at=115,0 size=300,60  + DropDown options=None,Hard,Easy,AlmostWin
    dynamicStrategyLevel : devtools/match/Line
      Caption  + Text text="Its gear"
      dynamicStrategyLevelText : devtools/Field  at=115,0 size=300,60  + InputField text=0
    speed : devtools/match/Line
      Caption  + Text text="Time scale"
      playSpeed : devtools/Field  at=115,0 size=300,60  + InputField text=1
    plays : devtools/match/Line
      Caption  + Text text="Plays a level"
      autoTimce : devtools/Field  at=115,0 size=300,60  + InputField text=1
    modes : devtools/match/Line
      Caption  size=100,64  + Text text=Auto
      toggle : kit/Toggle  at=-104,0
      Next : devtools/Caption  at=246,0 size=136,64  + Text text="Next level" size=27 align=right wrap=no
      nextLevel : kit/Toggle  at=199,0
    loadingInfo  size=530,64  + Text style=small color=#BE0B3B shrink=0.8
    levelButton : kit/GreenButton
      Label  + Text text=Open

  preWindow : devtools/Window  active=no
    Head/Title  + Text text=Goals
    targets : devtools/match/Targets
    props  size=530,156  + Row spacing=36
      preProp1 : devtools/match/Prop
        icon  + Image picture=icons/bomb
        mark  name=prePropBombOK
      preProp2 : devtools/match/Prop
        icon  + Image picture=icons/ball
        mark  name=prePropLineOK
      preProp3 : devtools/match/Prop
        icon  + Image picture=icons/bees
        mark  name=prePropExchangeOK
    preOKButton : kit/GreenButton
      Label  + Text text=Play
    preCancelButton : devtools/Button
      Caption  + Text text=Cancel

  winInfo : devtools/Window  active=no
    Head/Title  + Text text=Won
    made : devtools/match/Specials
      slots/missle/count  name=missleCountGO
      slots/horizon/count  name=horizonCountGO
      slots/vertical/count  name=verticalCountGO
      slots/bomb/count  name=bombCountGO
      slots/exchange/count  name=exchangeCountGO
      slots/exchangeCharge/count  name=exchangeChargeCountGO
    removed : devtools/match/Counts
      slots
        colour1 : devtools/match/Count
          icon  + Image picture=pieces/Deriz1_0
          count  name=derizCountGO1
        colour2 : devtools/match/Count
          icon  + Image picture=pieces/Deriz2_0
          count  name=derizCountGO2
        colour3 : devtools/match/Count
          icon  + Image picture=pieces/Deriz3_0
          count  name=derizCountGO3
        colour4 : devtools/match/Count
          icon  + Image picture=pieces/Deriz4_0
          count  name=derizCountGO4
        colour5 : devtools/match/Count
          icon  + Image picture=pieces/Deriz5_0
          count  name=derizCountGO5
        colour6 : devtools/match/Count
          icon  + Image picture=pieces/Deriz6_0
          count  name=derizCountGO6
    coins  size=530,72  + Row spacing=12
      icon  size=60,60  + Image picture=icons/coin
      winnedBonusCount  size=0,60  + Text style=count fit=width wrap=no
    backButton : kit/GreenButton
      Label  + Text text=Back

  loseWindow : devtools/Window  active=no
    Head/Title  + Text text="Out of moves"
    targets : devtools/match/Targets
    made : devtools/match/Specials
      slots/missle/count  name=missleCountGO1
      slots/horizon/count  name=horizonCountGO1
      slots/vertical/count  name=verticalCountGO1
      slots/bomb/count  name=bombCountGO1
      slots/exchange/count  name=exchangeCountGO1
      slots/exchangeCharge/count  name=exchangeChargeCountGO1
    gap  size=0,0
    loseBuyStepButton : kit/GreenButton
      Label  + Text text="5 more moves"
    loseCancelButton : devtools/Button
      Caption  + Text text="Give up"
