Guide1 : home/Guide
  Present  + GuideItemPopup prop=BOMB
  FirstSlot  anchor=stretch active=no
    + GuideItemRectangle window=LevelFrontUIForm targets=Bomb hole=Bomb width=64 height=64 border=24 clickNext
    Mask  anchor=stretch  + Image color=#22093DC8 material=hole
    Frame  size=204,204 active=no  + Image picture=kit/focus touchable=no  + ArrowParent target=Bomb
      + ClipPlayer clips=levelflow/breathe
    Hand  active=no  + Image picture=board/hand touchable=no  + ArrowParent target=Bomb offset=50,-120
      + ClipPlayer clips=home/point
    Text  at=0,230 size=680,300 active=no  + ClipPlayer clips=levelflow/pop
      Baker  at=-220,10 size=270,315  + Image picture=baker/figure_pointing touchable=no
      Bubble  at=110,20 size=440,220  + Image picture=kit/bubble touchable=no
        Tail  anchor=left at=-3,0  + Image picture=kit/bubble_tail_left touchable=no
        Words  anchor=stretch at=0,2 size=-76,-60  + Text style=heading size=34 shrink=0.7  + Lauguage id=9440
