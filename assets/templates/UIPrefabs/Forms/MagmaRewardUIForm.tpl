MagmaRewardUIForm  anchor=stretch  + Canvas  + FadeIn seconds=0  + MagmaRewardUIForm kind=Fixed
  Lake : events/magma/Lake  + Image picture=competitions/lake_dark
  _effect1 : levelflow/Rays  at=0,230 size=640,640
  _Title  at=0,460 size=600,112  + Image picture=kit/ribbon_orange touchable=no
    Words  at=0,10 size=460,68  + Text style=title size=52 outline=#8A2C06 shrink=0.55 wrap=no  + Lauguage id=10410
  _Box  at=0,230 size=0,0
    Island  at=0,-70 size=320,173  + Image picture=competitions/rock touchable=no
    Pile  at=0,26 size=230,230  + Image picture=icons/coins_pile touchable=no
  _YouWin1  at=0,44 size=640,80  + Text style=gold size=64 shrink=0.6 wrap=no  + Lauguage id=3522
  _HeadItem : social/Head  at=-100,-82
  _GeneralRewardItem : rewards/PackCell  at=100,-78
  _YouWin2  at=0,-206 size=660,56  + Text style=title size=36 outline=#8A2C06 shrink=0.6 wrap=no  + Lauguage
  _HeadItemList  at=0,-350 size=0,0
    Finalist1 : social/Head  at=53,52 scale=0.7  + Group
    Finalist2 : social/Head  at=-53,52 scale=0.7  + Group
    Finalist3 : social/Head  at=159,52 scale=0.7  + Group
    Finalist4 : social/Head  at=-159,52 scale=0.7  + Group
    Finalist5 : social/Head  at=265,52 scale=0.7  + Group
    Finalist6 : social/Head  at=-265,52 scale=0.7  + Group
    Finalist7 : social/Head  at=53,-52 scale=0.7  + Group
    Finalist8 : social/Head  at=-53,-52 scale=0.7  + Group
    Finalist9 : social/Head  at=159,-52 scale=0.7  + Group
    Finalist10 : social/Head  at=-159,-52 scale=0.7  + Group
    Finalist11 : social/Head  at=265,-52 scale=0.7  + Group
    Finalist12 : social/Head  at=-265,-52 scale=0.7  + Group
  _TapToCintinueTxt : events/TapHint  at=0,-540
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    _Coin : home/CoinCounter  anchor=top at=204,-70 size=272,64  + MainCionColumn
  _TapToContinueBtn  anchor=stretch  + Button pressScale=1
