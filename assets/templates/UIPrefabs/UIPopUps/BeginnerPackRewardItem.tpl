# The form scales it to 0.65.
BeginnerPackRewardItem  size=126,126  + BeginnerPackRewardItem
  image  at=0,16 scale=1.15  + Image picture=icons/hammer touchable=no
  text  at=0,-62 size=170,64  + Text style=count size=52 shrink=0.7 wrap=no
