# Progress: set the `fill` of its child's image.
Bar  size=480,36  + Image picture=kit/bar_track
  Fill  anchor=stretch size=-10,-10  + Image picture=kit/bar_green fill=0
