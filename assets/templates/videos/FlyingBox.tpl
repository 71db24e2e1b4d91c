# As wide as the map, which the box would cross. The game never starts it, so no player sees it.
MysteryBoxEntrance  anchor=stretch  + MysteryBoxEntrance flightTime=20
  _Entrance  size=220,130 active=no  + Button  + Skeleton clips=videos/flying_box
    Body
      LeftWing  at=-44,-4 scale=-1,1
        Wing  pivot=0.1,0.25 size=80,72  + Image picture=videos/box_wing touchable=no
      RightWing  at=44,-4
        Wing  pivot=0.1,0.25 size=80,72  + Image picture=videos/box_wing touchable=no
      Box  + Image picture=videos/box_small touchable=no
