Lane  anchor=0.5,0,0.5,1 size=136,0
  + HotAirBalloonItem grounds=kit/row_own,kit/row boxes=icons/gift4,icons/gift3,icons/gift2 labelHeights=120,130,150
  Shaft  anchor=stretch at=0,60 size=-8,-120  + Image picture=kit/plate_white color=#FFFFFF30 touchable=no
  _Slider  anchor=stretch at=0,-110 size=0,-500  + Slider upright interactable=no
    Handle  size=0,0
      _HotAirBalloonRed  size=0,0  + Skeleton clips=events/balloon_red play=sway
        Figure  pivot=0.5,0.6 at=0,144 size=140,240  + Image picture=competitions/balloon_red_1 touchable=no
      _HotAirBalloonPurple  size=0,0  + Skeleton clips=events/balloon_purple play=sway timeScale=1.15
        Figure  pivot=0.5,0.6 at=0,144 size=140,240  + Image picture=competitions/balloon_purple_1 touchable=no
      _LevelObj  size=58,58  + Image picture=events/rank touchable=no
        _Level  size=40,40  + Text style=counter size=32 shrink=0.6 wrap=no
  _BG  anchor=bottom pivot=bottom size=134,132  + Image picture=kit/row touchable=no
    _Head : social/Head  at=0,20 scale=0.6
    _Name : social/Name  at=0,-36 size=116,30  + Text size=22 color=#3E2162 align=centre shrink=0.9
  _Ranking  anchor=top at=0,-56 size=84,84  + Image picture=icons/gift4  + Button  + ClipPlayer clips=levelflow/float
  _ColoredRibbon : levelflow/Confetti  anchor=top at=0,-140 scale=0.6 active=no
  _Claim2  size=124,124 active=no
    Glow  size=200,200  + Image picture=kit/glow color=#FFE9A0 touchable=no
    _Box2  size=110,110  + Image picture=icons/gift4 touchable=no
  _Claim  size=136,170 active=no  + Button
    Rays : levelflow/Rays  at=0,24 size=250,250  + Image color=#FFF3A0
    _Box  at=0,30 size=116,116  + Image picture=icons/gift4 touchable=no  + ClipPlayer clips=levelflow/wobble
    Face  at=0,-56 size=176,114  + Image picture=kit/button_green_64 touchable=no
    Label  at=0,-47 size=118,44  + Text style=buttonSmall size=30 shrink=0.55 wrap=no  + Lauguage id=1902 unableSetHeight
