CollectItem  size=540,132  + CollectItem openOutline=#004CC4 filledOutline=#22630B
  Cord  at=-206,0 size=0,0
    _progress1  size=32,134 scale=0.6,1  + Image picture=rewards/straw_red tiled touchable=no
    _progress2  pivot=top size=32,67 scale=0.6,1  + Image picture=rewards/straw_red tiled touchable=no
    _progress3  pivot=bottom size=32,67 scale=0.6,1  + Image picture=rewards/straw_red tiled touchable=no
    _effect_item_zs  size=200,200  + Image picture=kit/rays color=#FFB020 touchable=no  + ClipPlayer clips=home/shine
    _circle  size=84,84  + Image picture=events/stage_open touchable=no
    _text  at=0,2 size=70,60  + Text style=count size=40 wrap=no
  Card  at=58,0 size=400,122
    _rewardColumn1  anchor=stretch  + Image picture=kit/row_own touchable=no
    _rewardColumn2  anchor=stretch  + Image picture=kit/row touchable=no
    Piece  at=-140,3 size=68,68  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
    Target  at=-38,4 size=120,56  + Text style=count size=40 align=left wrap=no
    Gift  at=110,3 size=0,0
      _Prop : UIPrefabs/UIPopUps/CollectActivity/CollectRewardItem  scale=0.95
      _Chest  size=96,96  + Image picture=icons/chest4  + Button
    _tick  at=110,3 size=72,72  + Image picture=kit/ticked touchable=no
    _lock  at=178,34 size=48,48  + Image picture=icons/lock touchable=no
