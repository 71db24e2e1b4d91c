# Rows are scaled to its width. The row to pin goes below `Pinned`, with `anchor=bottom pivot=bottom`.
RankingList  size=680,800  + RankingList
  _ScrollView  anchor=stretch  + Scroller content=_SlideList  + ScrollView spacing=6 top=8
    _SlideList  anchor=stretchTop pivot=top
  Pinned  anchor=stretchBottom pivot=bottom at=0,-2 size=0,104 active=no
  _NoNetwork  size=520,420 active=no
    Baker  at=-30,60 size=240,280  + Image picture=baker/figure_sad keepAspect touchable=no
    Sign  at=130,130 size=112,112  + Image picture=icons/connection_lost touchable=no
    Words : kit/Paragraph  at=0,-150 size=500,90  + Lauguage id=10401
