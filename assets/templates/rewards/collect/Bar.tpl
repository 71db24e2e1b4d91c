Bar  size=440,76  + CollectBar
  Track : kit/Bar  size=300,36 scale=1.2
    Fill  name=_progress size=-50,-10
    _progressText  anchor=stretch at=0,1  + Text style=label wrap=no
  PiecePlate  at=-182,0 size=84,84  + Image picture=kit/slot sliceScale=0.7 touchable=no
    _element  at=0,2 size=64,64  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
  GiftPlate  at=182,0 size=84,84  + Image picture=kit/slot_gold sliceScale=0.7 touchable=no
    _rewardParent  at=0,2 size=0,0  + ClipPlayer clips=rewards/collect
      _Prop : UIPrefabs/UIPopUps/CollectActivity/CollectRewardItem  scale=0.7
      _Chest  size=66,66 active=no  + Image picture=icons/chest4 touchable=no
