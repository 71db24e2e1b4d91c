Jar1 : rewards/ladder/Jar
  ThirdProp  active=no
  SecondProp  active=no
  FirstProp  at=0,-32 size=88,88
