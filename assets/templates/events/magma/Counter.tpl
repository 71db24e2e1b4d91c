Counter  size=220,104  + Image picture=kit/row touchable=no
  Caption : kit/Heading  at=0,28 size=190,32  + Text size=24
  Number  at=0,-12 size=190,52  + Text style=count size=42 shrink=0.7 wrap=no
