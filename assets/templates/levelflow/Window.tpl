# A window that tells the kind of its level. Give it a height of its own: a super-hard level adds to it.
Window : kit/Window  + DifficultyPanel
  Head
    Close  name=_Close
    Hard  at=-298,74 size=96,96 active=no  + ClipPlayer clips=levelflow/wobble
      Chilli  size=92,92  + Image picture=icons/chilli touchable=no
    SuperHard  at=-290,76 size=96,96 active=no  + ClipPlayer clips=levelflow/wobble
      Chilli  at=-18,0 size=88,88  + Image picture=icons/chilli touchable=no
      Chilli2  at=24,2 size=88,88  + Image picture=icons/chilli touchable=no
    GoldLevels  at=-298,74 size=96,96 active=no  + ClipPlayer clips=levelflow/wobble
      Coins  size=96,96  + Image picture=icons/coins touchable=no
