MainCollect  anchor=top at=0,-188 size=440,100 active=no  + MainCollect
  _EndTime  at=0,-34 size=120,30  + Image picture=kit/timer touchable=no  + Countdown
    _Time  anchor=stretch size=-12,-2  + Text style=timer size=20 shrink=0.7 wrap=no
    _Finished  anchor=stretch size=-12,-2 active=no  + Text style=timer size=20 shrink=0.6 wrap=no  + Lauguage id=2752 unableSetHeight
  Bar : rewards/collect/Bar  + Button pressScale=0.97
  _effect_item_beiji : rewards/Sparkle  at=-182,0
  _effect_item_beiji2 : rewards/Sparkle  at=182,0
  _effect_reward_feichu : rewards/Sparkle  at=182,0
  _CollegeMask  size=4000,4000 active=no  + Image color=#00000000
  # What flies appears here, and bends towards these points.
  Stage  at=0,-380 size=0,0
    _pos2  at=-260,60
    _rewardPos  at=260,60
    _effect_item_collect : rewards/Sparkle  scale=2
    _CollectItem  size=140,140 active=no  + Image picture=pieces/Deriz1_0 keepAspect touchable=no  + ClipPlayer clips=rewards/collect
      _CollectItemNum  at=0,-84 size=240,72  + Text style=number size=60 wrap=no
    _RewardItem  size=0,0 active=no  + ClipPlayer clips=rewards/collect
      Item : UIPrefabs/UIPopUps/CollectActivity/CollectRewardItem  scale=1.66
      Chest  size=156,156  + Image picture=icons/chest4 touchable=no
