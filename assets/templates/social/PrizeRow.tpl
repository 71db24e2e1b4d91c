# A row of the race or the war, with the prize of its place.
PrizeRow : events/RankingRow  + TeamEventRowEntrance
  _EntranceAnimation
    _GiftBox  at=-200,10 size=60,60  + Image touchable=no
      _GiftBoxText  at=0,-34 size=96,30  + Text style=label size=24 shrink=0.7 wrap=no
