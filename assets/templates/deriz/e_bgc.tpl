# The same picture over the board, from which a level fades in.
cover  at=0,0,100  + ClipPlayer clips=deriz/background_cover  + EliminateMessager
  show  + Sprite sortingLayer=Overlay material=tinted
