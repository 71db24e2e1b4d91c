MagmaJoinUIForm  anchor=stretch  + Canvas  + FadeIn seconds=0  + MagmaJoinUIForm kind=Fixed
  Lake : events/magma/Lake  + Image picture=competitions/lake_dark
  _effect1 : levelflow/Rays  at=0,260 size=640,640
  _Title  at=0,500 size=600,112  + Image picture=kit/ribbon_orange touchable=no
    Words  at=0,10 size=460,68  + Text style=title size=52 outline=#8A2C06 shrink=0.55 wrap=no  + Lauguage id=10410
  _Box  at=0,250 size=0,0
    Island  at=0,-80 size=360,195  + Image picture=competitions/rock touchable=no
    Pile  at=0,30 size=260,260  + Image picture=icons/coins_pile touchable=no
  _effect2 : levelflow/Confetti  at=0,300
  _NumberPeople : events/magma/Counter  at=0,0 size=360,112
    Caption  size=320,32  + Lauguage id=10413
    Number  name=_NumberPeopleTxt
  # From the back to the front. The last is the player.
  _HeadItems  at=0,-270 size=0,0
    Rival1 : social/Head  at=-270,130 scale=0.62
    Rival2 : social/Head  at=-180,130 scale=0.62
    Rival3 : social/Head  at=-90,130 scale=0.62
    Rival4 : social/Head  at=0,130 scale=0.62
    Rival5 : social/Head  at=90,130 scale=0.62
    Rival6 : social/Head  at=180,130 scale=0.62
    Rival7 : social/Head  at=270,130 scale=0.62
    Rival8 : social/Head  at=-250,56 scale=0.68
    Rival9 : social/Head  at=-150,56 scale=0.68
    Rival10 : social/Head  at=-50,56 scale=0.68
    Rival11 : social/Head  at=50,56 scale=0.68
    Rival12 : social/Head  at=150,56 scale=0.68
    Rival13 : social/Head  at=250,56 scale=0.68
    Rival14 : social/Head  at=-270,-26 scale=0.74
    Rival15 : social/Head  at=-162,-26 scale=0.74
    Rival16 : social/Head  at=-54,-26 scale=0.74
    Rival17 : social/Head  at=54,-26 scale=0.74
    Rival18 : social/Head  at=162,-26 scale=0.74
    Rival19 : social/Head  at=270,-26 scale=0.74
    Rival20 : social/Head  at=-236,-116 scale=0.78
    Rival21 : social/Head  at=-128,-116 scale=0.78
    Rival22 : social/Head  at=128,-116 scale=0.78
    Rival23 : social/Head  at=236,-116 scale=0.78
    Player : social/Head  at=0,-122 scale=1.05
  _TapToCintinueTxt : events/TapHint  at=0,-540
  _TapToCintinue  anchor=stretch  + Button pressScale=1
