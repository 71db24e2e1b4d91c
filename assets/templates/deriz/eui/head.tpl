# The awning and the panel below it. The upper awning is only seen below a deep notch.
head  anchor=stretchTop
  awning  anchor=stretchTop
    above  anchor=stretchTop at=0,130 size=0,180  + Image picture=kit/awning_top_normal touchable=no
    hem  anchor=stretchTop at=0,-10 size=0,180  + Image picture=kit/awning_top_normal touchable=no
  panel  at=0,-170 size=730,210  + Image picture=kit/panel_small touchable=no
