# Stretched over the screen, with a picture of the cells.
page  + Sprite size=1,1 order=-300
