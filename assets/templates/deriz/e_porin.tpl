portal
  mouth  at=0,-0.22  + Sprite picture=board/portal_in pixelsPerUnit=168.42
