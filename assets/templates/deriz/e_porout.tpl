portal
  mouth  at=0,0.22  + Sprite picture=board/portal_out pixelsPerUnit=168.42 flipY
