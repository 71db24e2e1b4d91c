# Lies along the top of a cell; the game turns it for the sides.
wall  + SortingGroup  + Sprite picture=board/wall_horizontal pixelsPerUnit=168.42
