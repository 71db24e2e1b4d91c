WinStreakUpItem  size=720,640  + Canvas order=20  + WinStreakUpItem
  Light  anchor=bottom at=170,230 size=0,0  + ClipPlayer clips=rewards/rays
    Rays  size=620,620  + Image picture=kit/rays color=#FFFFFFB0 touchable=no
  Outline  anchor=bottom pivot=bottom at=-200,47 size=38,330  + Image color=#7D0630 touchable=no
    Straw  anchor=stretch size=-6,-6  + Image picture=rewards/straw_red tiled touchable=no
  Rim  anchor=bottom pivot=bottom at=0,80  + Image picture=rewards/glass_rim touchable=no
  Lemon  anchor=bottom at=-280,268 size=140,140  + Image picture=rewards/lemon touchable=no
  Straw  anchor=bottom pivot=bottom at=-200,47 size=38,184  + Image color=#7D0630 touchable=no
    Stripes  anchor=stretch size=-6,0  + Image picture=rewards/straw_red tiled touchable=no
  Number : rewards/streak/Number  anchor=bottom at=-200,47 scale=1.3
  Float  anchor=bottom at=190,120 size=0,0  + ClipPlayer clips=home/bob
    Ice  size=240,165  + Image picture=rewards/ice touchable=no
    button : rewards/streak/GiftBox  at=0,140 scale=1.8  + Button
    rewardDisplayPoint  at=0,170
