NoList  size=520,420 active=no
  Baker  at=-30,60 size=240,280  + Image picture=baker/figure_sad keepAspect touchable=no
  Sign  at=130,130 size=112,112  + Image picture=icons/connection_lost touchable=no
  Spinner : social/Spinner  at=0,-50 active=no
  Words : kit/Paragraph  at=0,-150 size=500,90  + Lauguage id=10242
