Number  size=72,72
  Blue  anchor=stretch  + Image picture=events/stage_open touchable=no
  Green  anchor=stretch active=no  + Image picture=events/stage_filled touchable=no
  Text  anchor=stretch at=0,2 size=-14,-14  + Text style=count size=34 outline=#1A3F60 shrink=0.6 wrap=no
