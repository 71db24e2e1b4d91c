Smoke  anchor=bottomLeft size=48,48  + ClipPlayer clips=home/smoke
  First  + Image picture=map/smoke touchable=no
  Second  + Image picture=map/smoke touchable=no
