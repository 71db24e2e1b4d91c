MagmaUIForm  anchor=stretch  + Canvas  + FadeIn seconds=0  + MagmaUIForm kind=Fixed avatar=events/magma/Avatar
  _BG1 : events/magma/Lake
  _BG2 : events/magma/Lake  + Image picture=competitions/lake_dark
  Bubbles  at=0,-140  + Particles picture=competitions/bubble number=14 length=2 loop life=1.2,2 speed=0,0 size=30,58 \
      area=680,700 growth=0,0;0.7,0.9;0.95,1.1;1,0 gradient=0,#FFFFFF;0.9,#FFFFFF;1,#FFFFFF00
  Shore  anchor=stretchX pivot=top at=0,-450 size=0,430  + Image picture=competitions/shore touchable=no
  Treasure  at=-20,160 size=0,0
    Rays : levelflow/Rays  at=0,60 size=380,380
    Island  size=290,157  + Image picture=competitions/rock touchable=no
    Left  at=-76,42 size=110,110  + Image picture=icons/coins touchable=no
    Right  at=76,42 size=110,110  + Image picture=icons/coins flipX touchable=no
    Pile  at=0,66 size=170,170  + Image picture=icons/coins_pile touchable=no
  # The farthest is drawn first; their names give their order.
  Rocks  size=0,0
    Rock7 : events/magma/Rock  at=210,70
    Rock6 : events/magma/Rock  at=-10,-10
    Rock5 : events/magma/Rock  at=-222,-90
    Rock4 : events/magma/Rock  at=0,-170
    Rock3 : events/magma/Rock  at=232,-240
    Rock2 : events/magma/Rock  at=40,-335
    Rock1 : events/magma/Rock  at=-200,-395
  _rockPos  size=0,0
    Step0 : events/magma/Places  at=0,-560
    Step1 : events/magma/Places  at=-200,-395
    Step2 : events/magma/Places  at=40,-335
    Step3 : events/magma/Places  at=232,-240
    Step4 : events/magma/Places  at=0,-170
    Step5 : events/magma/Places  at=-222,-90
    Step6 : events/magma/Places  at=-10,-10
    Step7 : events/magma/Places  at=210,70
  _Falling  size=0,0
    Step0 : events/magma/Landing  at=190,-420
    Step1 : events/magma/Landing  at=190,-430
    Step2 : events/magma/Landing  at=-190,-260
    Step3 : events/magma/Landing  at=250,-350
    Step4 : events/magma/Landing  at=240,-110
    Step5 : events/magma/Landing  at=-210,-215
    Step6 : events/magma/Landing  at=-230,40
    Step7 : events/magma/Landing  at=240,-70
  Crowd  size=0,0
  TapArea  anchor=stretch  + Image color=#00000000
  Head  anchor=top pivot=top size=720,340  + ScreenTopSafeArea
    Ribbon  anchor=top at=0,-96 size=520,112  + Image picture=kit/ribbon_orange touchable=no
      Title  at=0,10 size=400,68  + Text style=title size=48 outline=#8A2C06 shrink=0.55 wrap=no  + Lauguage id=10410
    _Introduce : kit/RoundButton  anchor=top at=-308,-92 scale=0.88
      Icon  + Image picture=icons/question
    _Close : kit/CloseButton  anchor=top at=308,-92
    Wins : events/magma/Counter  anchor=top at=-236,-212
      Caption  + Lauguage id=10414
      Number  name=_LevelNum
      _effect_huoshan_guanka  active=no  + Particles picture=icons/star number=12 life=0.5,0.8 speed=180,340 size=18,34 \
          drag=2 spin=-200,200 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
    Timer : events/Timer  anchor=top at=6,-212 scale=0.84
    Players : events/magma/Counter  anchor=top at=236,-212
      Caption  + Lauguage id=10415
      Number  name=_PlayerNum
    _LevelNumIntroduce  anchor=top at=0,-306 size=660,56  + Text style=title size=42 outline=#8A2C06 shrink=0.6 wrap=no
      + Lauguage
