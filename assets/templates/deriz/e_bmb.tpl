# The bubble round a piece.
bubble : deriz/objects/Art  scale=1.12  + Sprite picture=pieces/Bubble_0 order=1
