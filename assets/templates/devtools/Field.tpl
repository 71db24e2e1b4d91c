Field  size=160,60  + Image picture=kit/input sliceScale=0.75  + InputField limit=40
  Text  anchor=stretch size=-28,-8  + Text style=counter shrink=0.4 wrap=no
