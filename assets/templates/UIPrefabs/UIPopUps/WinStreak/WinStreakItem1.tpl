# Every row has its number 47 above its foot.
WinStreakItem1  size=720,92.14  + Canvas order=25  + WinStreakItem
  Stop  anchor=bottom at=-200,47
    progressBarHere  size=170,170  + Image picture=kit/glow touchable=no
    Number : rewards/streak/Number
    progressBarOver  at=30,-22 size=30,30  + Image picture=kit/ticked touchable=no
