Ladder  size=530,196  + LevelFrontThirdOrderActivity
  Bed : kit/Inset  size=530,176
  jarList  at=-186,2 scale=0.92
    Jar0 : rewards/ladder/Jar2
      SecondProp  active=no
      FirstProp  active=no
    Jar1 : rewards/ladder/Jar1
    Jar2 : rewards/ladder/Jar2
    Jar3 : rewards/ladder/Jar
  Title : kit/Heading  at=20,60 size=240,40  + Text size=30 align=left  + Lauguage id=10610
  Bar : kit/Bar  at=60,-50 size=330,36
    Fill  name=schedule
    One : rewards/ladder/Mark  at=-48,0
    Two : rewards/ladder/Mark  at=46,0
      Prop  + Image picture=icons/pins
      Pin/Number  + Text text=2
    Three : rewards/ladder/Mark  at=150,0
      Prop  + Image picture=icons/ball
      Pin/Number  + Text text=3
  _ExclamationMark  at=-246,66 size=52,52  + Image picture=kit/info  + Button
  effect_Third_Order_Activity : UIPrefabs/UIReward/Arrival  at=-186,-10 scale=1.6 active=no
