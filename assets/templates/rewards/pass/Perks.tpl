Perks  size=440,110  + Row spacing=14
  Chest  size=96,96  + Image picture=icons/chest7_open touchable=no
  Lives  size=92,92  + Image picture=icons/life touchable=no
    Eight  at=0,4 size=70,60  + Text text=8 style=badge size=44 wrap=no
  Frame  size=96,96
    _HeadPortrait : social/Head  scale=0.68
  Bank  size=96,96  + Image picture=icons/piggy_bank touchable=no
