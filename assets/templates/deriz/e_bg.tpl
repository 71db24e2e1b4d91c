# The picture behind the board. The game chooses it and scales it to fill the screen.
background  at=0,0,100  layer=EBackdrop
  show  + Sprite sortingLayer=Background material=deriz/background
