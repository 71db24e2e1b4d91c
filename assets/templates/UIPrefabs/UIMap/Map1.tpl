Map1 : home/Segment
  Ground  + Image picture=places/map1
  Life
    Smoke : home/Smoke  at=596,400 scale=0.8
    Duck  anchor=bottomLeft at=540,852  + Image picture=map/duck touchable=no  + ClipPlayer clips=home/bob
    Bee  anchor=bottomLeft at=384,578  + Image picture=map/bee touchable=no  + ClipPlayer clips=home/buzz
    Butterfly  anchor=bottomLeft at=390,1220  + Image picture=map/butterfly_pink touchable=no  + ClipPlayer clips=home/flutter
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
