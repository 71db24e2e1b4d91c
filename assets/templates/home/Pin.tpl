Pin  size=112,126 active=no  + Image picture=map/pin  + Button  + MapAvatarBtn
  Head : social/Head  at=0,9 scale=0.66
    Frame  active=no
