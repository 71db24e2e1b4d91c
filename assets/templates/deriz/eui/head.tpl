# The awning, which also fills a deep notch, and the panel below it.
head  anchor=stretchTop
  awning  anchor=stretchTop at=0,50 size=0,300  + Image picture=kit/awning_top_normal touchable=no
  panel  at=0,-170 size=730,210  + Image picture=kit/panel_small touchable=no
