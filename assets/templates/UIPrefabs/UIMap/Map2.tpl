Map2 : home/Segment
  Ground  + Image picture=places/map2
  Life
    Sails  anchor=bottomLeft at=530,948 scale=1.25  + Image picture=map/sails touchable=no  + ClipPlayer clips=home/turn
    Duck  anchor=bottomLeft at=210,520 scale=0.9  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
    Butterfly  anchor=bottomLeft at=120,390  + Image picture=map/butterfly_yellow touchable=no  + ClipPlayer clips=home/flutter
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
