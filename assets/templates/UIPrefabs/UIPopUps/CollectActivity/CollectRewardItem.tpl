CollectRewardItem  size=112,112  + CollectRewardItem
  image  at=0,8 scale=0.7  + Image picture=icons/coin touchable=no
  banner  at=0,-32 size=140,52 scale=0.66 active=no  + Image picture=kit/label_pink touchable=no
  text  at=0,-31 size=100,40  + Text style=count size=30 shrink=0.6 wrap=no
  limitless  at=0,-31 size=100,40 active=no
    limitlessText  anchor=stretch  + Text style=count size=30 outline=#8A1150 shrink=0.6 wrap=no
  plus  at=-66,4 size=30,30 active=no  + Image picture=icons/plus touchable=no
