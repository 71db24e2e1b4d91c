# A picture of which 128 pixels are one cell.
art  + Sprite pixelsPerUnit=168.42
