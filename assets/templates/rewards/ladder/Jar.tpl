Jar  size=150,176  + Image picture=rewards/jar_back touchable=no
  ThirdProp  at=2,2 size=66,66  + Image picture=icons/ball touchable=no
  SecondProp  at=28,-42 size=64,64  + Image picture=icons/pins touchable=no
  FirstProp  at=-26,-42 size=68,68  + Image picture=icons/bomb touchable=no
  Glass  + Image picture=rewards/jar_front touchable=no
