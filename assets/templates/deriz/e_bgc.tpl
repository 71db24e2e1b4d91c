# The same picture over the board, into which a level can fade.
cover  at=0,0,100  + ClipPlayer clips=deriz/background_cover  + EliminateMessager
  show  + Sprite sortingLayer=Overlay material=tinted
