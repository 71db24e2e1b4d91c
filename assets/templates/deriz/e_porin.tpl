portal
  mouth  at=0,-0.31  + Sprite picture=board/portal_in pixelsPerUnit=168.42
