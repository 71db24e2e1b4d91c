Map4 : home/Segment
  LevelBtnParent
    Button1 : home/LevelButton  at=242,69
    Button2 : home/LevelButton  at=188,221
    Button3 : home/LevelButton  at=300,341
    Button4 : home/LevelButton  at=452,414
    Button5 : home/LevelButton  at=540,547
    Button6 : home/LevelButton  at=446,678
    Button7 : home/LevelButton  at=293,747
    Button8 : home/LevelButton  at=190,872
    Button9 : home/LevelButton  at=276,1004
    Button10 : home/LevelButton  at=431,1076
    Button11 : home/LevelButton  at=534,1197
    Button12 : home/LevelButton  at=464,1343
