Teapot  size=0,0  + Skeleton clips=rewards/teapot play=idle
  Pot  at=0,14  + Image picture=rewards/teapot touchable=no
    headImage : social/Head  at=-4,-18 scale=0.72
      Frame  active=no
      Picture  + Image touchable=no
