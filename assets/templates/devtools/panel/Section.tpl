Section  size=680,0  + Column fit spacing=8
  Heading  size=640,44  + Text style=heading align=left wrap=no
  Inset  size=680,0  + Column fit spacing=16 padding=0,18,0,22  + Image picture=kit/plate_inset
