Map2 : home/Segment
  LevelBtnParent
    Button1 : home/LevelButton  at=242,69
    Button2 : home/LevelButton  at=188,219
    Button3 : home/LevelButton  at=301,335
    Button4 : home/LevelButton  at=453,407
    Button5 : home/LevelButton  at=529,543
    Button6 : home/LevelButton  at=425,666
    Button7 : home/LevelButton  at=272,737
    Button8 : home/LevelButton  at=190,871
    Button9 : home/LevelButton  at=287,999
    Button10 : home/LevelButton  at=438,1071
    Button11 : home/LevelButton  at=535,1199
    Button12 : home/LevelButton  at=464,1343
