WinStreakBottomItem  size=720,220
  Table  anchor=bottom pivot=bottom size=2160,70  + Image picture=rewards/table touchable=no
  Glass  + Image picture=rewards/glass_foot touchable=no
