Map3 : home/Segment
  LevelBtnParent
    Button1 : home/LevelButton  at=242,69
    Button2 : home/LevelButton  at=191,226
    Button3 : home/LevelButton  at=326,328
    Button4 : home/LevelButton  at=486,396
    Button5 : home/LevelButton  at=548,541
    Button6 : home/LevelButton  at=417,648
    Button7 : home/LevelButton  at=256,717
    Button8 : home/LevelButton  at=171,855
    Button9 : home/LevelButton  at=273,987
    Button10 : home/LevelButton  at=430,1062
    Button11 : home/LevelButton  at=534,1192
    Button12 : home/LevelButton  at=464,1343
