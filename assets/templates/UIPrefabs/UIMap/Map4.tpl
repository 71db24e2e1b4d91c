Map4 : home/Segment
  Ground  + Image picture=places/map4
  Life
    Boat  anchor=bottomLeft at=190,560  + Image picture=map/boat touchable=no  + ClipPlayer clips=home/bob
    Duck  anchor=bottomLeft at=280,500 scale=0.8  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
    Balloon  anchor=bottomLeft at=96,980 scale=1.1  + Image picture=map/balloon touchable=no  + ClipPlayer clips=home/hover
    Butterfly  anchor=bottomLeft at=640,980  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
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
