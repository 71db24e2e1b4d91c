spot
  hole  size=144,118 layer=EHole active=no  + Image picture=kit/plate_white touchable=no
  arrow  at=0,64
