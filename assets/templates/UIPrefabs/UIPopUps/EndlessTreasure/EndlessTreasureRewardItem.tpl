EndlessTreasureRewardItem  size=90,120  + Group touchable=no  + ItemCell
  image  at=0,12  + Image picture=icons/coin touchable=no
  text  at=0,-50 size=140,56  + Text style=count size=44 shrink=0.7 wrap=no
