CollectRewardUIForm  anchor=stretch  + Canvas  + FadeIn darkens=0.12  + CollectRewardUIForm kind=Fixed effect=UIPrefabs/UIReward/Arrival
  _BG  anchor=stretch  + Image color=#00000000
  _reward  anchor=stretch  + Image color=#1A0A30CC touchable=no
    _Title : rewards/Title
  _RewardList : rewards/Layouts  at=0,10
  Carrier  size=0,0 active=no  + ClipPlayer clips=rewards/collect
    Sparkle : rewards/Sparkle
  _TapToContinue  at=0,-420 size=620,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
