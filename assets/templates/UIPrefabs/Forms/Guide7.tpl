Guide7 : home/Guide
  # After a level the map takes no touches, so the tile is copied above the mask.
  Entrance  anchor=stretch active=no
    + GuideItemRectangle window=MainUIForm targets=PassCheckEntrance copy placeHole=no
    Mask  anchor=stretch  + Image color=#22093DC8
    Hand  active=no  + Image picture=board/hand touchable=no  + ArrowParent target=PassCheckEntrance offset=-6,-140
      + ClipPlayer clips=home/point
    Text : rewards/pass/Speech  at=0,-60
      Bubble/Words  + Lauguage id=10645
  Tour  anchor=stretch active=no  + GuideItemRectangle window=PassCheckUIForm cancelNextStep
    Mask  anchor=stretch  + Image color=#00000000
  Gift  anchor=stretch active=no
    + GuideItemRectangle window=PassCheckUIForm targets=WelcomeGift hole=WelcomeGift width=128 height=90 border=24
    Mask  anchor=stretch  + Image color=#22093DC8 material=hole
    Hand  active=no  + Image picture=board/hand touchable=no  + ArrowParent target=WelcomeGift offset=90,-150
      + ClipPlayer clips=home/point
    Text : rewards/pass/Speech  at=0,-380
      Bubble/Words  + Lauguage id=10646
