Map1 : home/Segment
  LevelBtnParent
    Button1 : home/LevelButton  at=242,69
    Button2 : home/LevelButton  at=189,224
    Button3 : home/LevelButton  at=312,337
    Button4 : home/LevelButton  at=467,409
    Button5 : home/LevelButton  at=544,549
    Button6 : home/LevelButton  at=431,670
    Button7 : home/LevelButton  at=272,739
    Button8 : home/LevelButton  at=175,867
    Button9 : home/LevelButton  at=269,1001
    Button10 : home/LevelButton  at=426,1071
    Button11 : home/LevelButton  at=534,1196
    Button12 : home/LevelButton  at=464,1343
