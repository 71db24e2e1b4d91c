# A count at the corner of something.
Badge  size=52,52  + Image picture=kit/badge_red touchable=no
  Count  anchor=stretch at=0,2 size=-10,-10  + Text style=badge wrap=no
