# Markers are drawn for pieces that fall down; the game turns them for other directions.
exit  + ClipPlayer clips=pieces/exit
  arrow  at=0,0.19  + Sprite picture=board/exit_down pixelsPerUnit=200
