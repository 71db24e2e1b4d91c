# `Surface` ends at the caramel, which swallows what sinks.
Avatar  size=0,0  + MagmaHeadItem
  _effect  at=0,-64 size=0,0 active=no  + ClipPlayer clips=events/splash
    Ripple  size=280,105  + Image picture=competitions/ripple touchable=no
    Drops  + Particles picture=effects/drop colors=#FFBE55;#E2701C number=10 life=0.4,0.7 speed=300,560 size=26,44 \
        direction=90 spread=90 gravity=1500
  Surface  at=0,28 size=220,200  + RectMask
    Middle  at=0,-28 size=0,0
      _HeadItem : social/Head
