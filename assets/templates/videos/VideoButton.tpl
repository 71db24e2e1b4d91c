# The large green button with the film sign.
VideoButton : kit/LargeButton  size=440,128
  Label  at=52,6 size=-186,-24  + Text size=60  + Lauguage id=2204
  Film  anchor=left at=80,8 size=92,92  + Image picture=icons/video touchable=no
