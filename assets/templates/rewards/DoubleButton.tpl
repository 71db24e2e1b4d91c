DoubleButton : kit/LargeButton  size=480,128
  Label  at=44,6 size=-160,-24  + Text size=56  + Lauguage id=9221
  Video  anchor=left at=76,6 size=80,80  + Image picture=icons/video touchable=no
