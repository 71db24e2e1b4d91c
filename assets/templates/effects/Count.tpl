# A piece and how many of it were taken.
pop  active=no  + ClipPlayer clips=effects/label
  plate  + Sprite picture=effects/plate size=1.2,0.63
  icon  at=-0.27,0  + Sprite size=0.48,0.48
  count  at=0.22,0 scale=0.01  + Text style=count
