MagmaTutorialUIForm  anchor=stretch  + Canvas  + FadeIn seconds=0  + MagmaTutorialUIForm kind=Fixed
  Lake : events/magma/Lake  + Image picture=competitions/lake_dark
  Window : events/Explanation  at=0,30
    Head/Awning  + Image picture=kit/awning_orange
    Head/Title  + Text outline=#8A2C06
    First/Picture
      Rock  at=0,-32 size=156,85  + Image picture=competitions/rock touchable=no
      Baker  at=0,22 size=92,99  + Image picture=baker/bust_happy touchable=no
    First/Words  + Lauguage id=10416
    Second/Picture
      Ripple  at=0,-40 size=156,58  + Image picture=competitions/ripple touchable=no
      Baker  at=0,10 size=100,108 angle=-14  + Image picture=baker/bust_sad touchable=no
    Second/Words  + Lauguage id=10417
    Third/Picture
      Coins  size=140,140  + Image picture=competitions/caramel touchable=no
    Third/Words  + Lauguage id=10418
  Hint : events/TapHint  at=0,-480
  _TapToCintinue  anchor=stretch  + Button pressScale=1
