# A box that loses its ribbon and its lid.
piece : deriz/objects/Block
  wave/show
    life0 : deriz/objects/Art  + Sprite picture=objects/diaper_box_0  + LifeShow from=-1 to=0
    life1 : deriz/objects/Art  + Sprite picture=objects/diaper_box_1  + LifeShow from=1 to=1
    life2 : deriz/objects/Art  + Sprite picture=objects/diaper_box_2  + LifeShow from=2
