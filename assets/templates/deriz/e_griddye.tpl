dye
  show  + Sprite picture=board/dye pixelsPerUnit=168.42
