HotAirBalloonUIForm  anchor=stretch  + Canvas  + FadeIn seconds=0  + HotAirBalloonUIForm kind=Fixed
  Skies  anchor=stretchBottom pivot=bottom size=0,1600  + ScreenScaleSafeAreaAutomatic least=1
    Morning  anchor=stretch  + Image picture=competitions/sky_morning
    Noon  anchor=stretch  + Image picture=competitions/sky_noon
    Evening  anchor=stretch  + Image picture=competitions/sky_evening
  Bunting  anchor=top pivot=top at=0,-4  + Image picture=competitions/bunting touchable=no
    Left  at=-720,0  + Image picture=competitions/bunting flipX touchable=no
    Right  at=720,0  + Image picture=competitions/bunting flipX touchable=no
  Head  anchor=top pivot=top size=720,390  + ScreenTopSafeArea
    Ribbon  anchor=top at=0,-120 size=470,112  + Image picture=kit/ribbon_pink touchable=no
      _Title  at=0,10 size=330,68  + Text style=title size=52 outline=#8A1150 shrink=0.55 wrap=no  + Lauguage
    _Introduce : kit/RoundButton  anchor=top at=-304,-116 scale=0.88
      Icon  + Image picture=icons/question
    _Close : kit/CloseButton  anchor=top at=304,-116
    Track  anchor=top at=-130,-240 size=270,36  + Image picture=kit/bar_track touchable=no
    # A light behind the stage that is raced.
    Marks  anchor=top at=-130,-232 size=0,0
      Mark1 : levelflow/Rays  at=-130,0 size=190,190
      Mark2 : levelflow/Rays  at=0,0 size=190,190
      Mark3 : levelflow/Rays  at=130,0 size=190,190
    Boxes  anchor=top at=-130,-232 size=0,0
      _Box1  at=-130,0 size=88,88  + Image picture=icons/gift4  + Button
      _Box2  at=0,0 size=96,96  + Image picture=icons/gift3  + Button
      _Box3  at=130,0 size=104,104  + Image picture=icons/gift2  + Button
    Timer : events/Timer  anchor=top at=216,-238 scale=0.92
    Line  anchor=top at=0,-340 size=680,76  + Image picture=kit/plate_paper touchable=no
      _Subtitle : kit/Paragraph  anchor=stretch size=-40,-8  + Text size=30
  # In front of the head, since a won prize falls past it.
  Lanes  anchor=stretch at=0,-190 size=0,-412  + ClearOfNotch
    # The air in which the lanes' balloons rise, from no win to the summit. The form sets a mark for each win on the way.
    Air  anchor=stretch at=0,-110 size=0,-500
      Updraft  anchor=0.5,0.5,0.5,1 size=720,0  + Image picture=competitions/updraft touchable=no
      Heights  anchor=stretch
      Summit  anchor=top at=0,98  + Image picture=competitions/summit touchable=no
        # On a wide screen it goes on at both sides.
        Left  at=-720,0  + Image picture=competitions/summit flipX touchable=no
          Further  at=-720,0  + Image picture=competitions/summit touchable=no
        Right  at=720,0  + Image picture=competitions/summit flipX touchable=no
          Further  at=720,0  + Image picture=competitions/summit touchable=no
    Lane1 : events/balloon/Lane  at=-280,0
    Lane2 : events/balloon/Lane  at=-140,0
    Lane3 : events/balloon/Lane  at=0,0
    Lane4 : events/balloon/Lane  at=140,0
    Lane5 : events/balloon/Lane  at=280,0
    _Circle  at=0,140 size=104,104  + Image picture=kit/spinner touchable=no  + ClipPlayer clips=events/spin
