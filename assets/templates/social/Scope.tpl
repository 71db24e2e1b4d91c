Scope  size=220,52  + Image picture=kit/label_grey  + Button  + TabButton on=kit/label_blue off=kit/label_grey
  Label  anchor=stretch at=0,2 size=-36,-10  + Text style=label size=29 outline=#2E3978 shrink=0.7 wrap=no  + Lauguage unableSetHeight
