Guide6 : home/Guide
  Teams  anchor=stretch active=no
    + GuideItemRectangle window=MainUIForm targets=TeamTab hole=TeamIcon width=52 height=48 border=24 clickNext
    Mask  anchor=stretch  + Image color=#22093DC8 material=hole
    Hand  angle=180 active=no  + Image picture=board/hand touchable=no  + ArrowParent target=TeamTab offset=-40,140
      + ClipPlayer clips=home/point
    Text  anchor=bottom at=0,480 size=680,300 active=no  + ClipPlayer clips=levelflow/pop
      Baker  at=-220,10 size=270,315  + Image picture=baker/figure_pointing touchable=no
      Bubble  at=110,20 size=440,220  + Image picture=kit/bubble touchable=no
        Tail  anchor=left at=-3,0  + Image picture=kit/bubble_tail_left touchable=no
        Words  anchor=stretch at=0,2 size=-76,-60  + Text style=heading size=34 shrink=0.7  + Lauguage id=10243
