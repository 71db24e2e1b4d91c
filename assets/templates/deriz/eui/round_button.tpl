button  size=96,96  + Button
  background  + Image picture=kit/round_blue
  background_hard  active=no  + Image picture=kit/round_berry
  background_super_hard  active=no  + Image picture=kit/round_purple
  sign  at=0,3 size=58,58  + Image
