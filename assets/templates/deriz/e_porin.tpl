portal
  mouth  at=0,-0.19  + Sprite picture=board/portal_in pixelsPerUnit=168.42
