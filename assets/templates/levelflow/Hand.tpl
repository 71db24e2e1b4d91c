Hand  anchor=right at=-10,-40 active=no  + ClipPlayer clips=levelflow/hand
  Finger  size=110,110  + Image picture=board/hand keepAspect touchable=no
