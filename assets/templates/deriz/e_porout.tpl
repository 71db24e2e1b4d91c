portal
  mouth  at=0,0.31  + Sprite picture=board/portal_out pixelsPerUnit=168.42 flipY
