Guide8 : home/Guide
  Lake  anchor=stretch active=no  + GuideItemCircle window=MagmaUIForm hole=Player diameter=150 clickNext
    Mask  anchor=stretch  + ClipPlayer clips=deriz/eui/veil  + Image color=#22093D90 material=hole
    Speech  at=0,-150 size=680,300  + ClipPlayer clips=levelflow/pop
      Baker  at=-220,10 size=270,315  + Image picture=baker/figure_pointing touchable=no
      Bubble  at=110,20 size=440,240  + Image picture=kit/bubble touchable=no
        Tail  anchor=left at=-3,0  + Image picture=kit/bubble_tail_left touchable=no
        Words  anchor=stretch at=0,2 size=-76,-60  + Text style=heading size=32 shrink=0.7  + Lauguage id=10425
