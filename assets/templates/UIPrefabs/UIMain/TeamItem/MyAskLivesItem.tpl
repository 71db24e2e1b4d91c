MyAskLivesItem : UIPrefabs/UIMain/TeamItem/OtherAskLivesItem  + AskLivesItem normal=kit/row_own
  _Button  active=no
  Words  + Lauguage id=10227
  _Scrollbar  at=50,-34 size=480,36
