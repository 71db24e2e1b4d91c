# The countdown of a form.
Timer  size=250,60  + Image picture=kit/counter touchable=no  + Countdown
  Icon  anchor=left at=6,0 size=68,68  + Image picture=icons/clock touchable=no
  _Time  anchor=stretch at=16,1 size=-72,-14  + Text style=counter size=32 shrink=0.7 wrap=no
  _Finished  anchor=stretch at=16,1 size=-72,-14 active=no  + Text style=counter size=32 shrink=0.7 wrap=no  + Lauguage id=2752 unableSetHeight
