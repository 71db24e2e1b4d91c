KindLabel  size=284,52  + Image picture=kit/label_berry touchable=no
  Words  anchor=stretch at=0,2 size=-32,-8  + Text style=label size=30 outline=#5C0A6E shrink=0.7 wrap=no  + Lauguage unableSetHeight
