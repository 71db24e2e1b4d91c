EndlessTreasureRewardBox  size=124,124  + EndlessTreasureRewardBox
  _Box  size=124,124  + Image picture=icons/gift2  + Button
    Info  at=52,-34 scale=0.75  + Image picture=kit/info touchable=no
