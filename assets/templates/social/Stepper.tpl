Stepper  size=540,80
  Caption : kit/Heading  anchor=left pivot=left size=210,72  + Text size=30 align=left wrap
  Plate  anchor=right at=-160,0 size=250,60  + Image picture=kit/plate_inset touchable=no
    Value  anchor=stretch at=0,1 size=-96,-10  + Text style=counter size=34 shrink=0.55 wrap=no
    Less : kit/RoundButton  anchor=left at=4,-3 scale=0.76
      Icon  + Image picture=icons/previous
    More : kit/RoundButton  anchor=right at=-4,-3 scale=0.76
      Icon  + Image picture=icons/next
