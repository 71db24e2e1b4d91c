# A competition's whole screen. `Banner` is the place between the awning and the list.
RankingPage  anchor=stretch  + Canvas  + FadeIn seconds=0
  Wallpaper  anchor=stretch  + Image picture=kit/wallpaper_blue tiled
  List : events/RankingList  anchor=0.5,0,0.5,1 at=0,-174 size=680,-396  + ClearOfNotch
  Head  anchor=top pivot=top size=692,260  + ScreenTopSafeArea
    Banner  anchor=top at=0,-296 size=680,140
    Awning  + Image picture=kit/awning_blue touchable=no  + ClipPlayer clips=kit/awning
    Title  at=0,10 size=480,84  + Text style=title size=58 shrink=0.5 wrap=no  + Lauguage
    Timer : events/Timer  at=0,-68 scale=0.8
    Info : kit/RoundButton  at=-304,60 scale=0.88
      Icon  + Image picture=icons/question
    _Close : kit/CloseButton  at=304,60
