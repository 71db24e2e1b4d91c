WinStreakBottomItem  size=720,220  + Image picture=rewards/glass_foot touchable=no
