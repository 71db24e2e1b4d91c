Row  size=680,64
  Left  at=-166,0 size=312,64
  Right  at=166,0 size=312,64
