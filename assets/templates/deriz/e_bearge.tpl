# A hamper that loses its bow, its straps and its lid.
piece : deriz/objects/Block
  wave/show
    life0 : deriz/objects/Art  + Sprite picture=objects/bear_generator_0  + LifeShow from=-1 to=0
    life1 : deriz/objects/Art  + Sprite picture=objects/bear_generator_1  + LifeShow from=1 to=1
    life2 : deriz/objects/Art  + Sprite picture=objects/bear_generator_2  + LifeShow from=2 to=2
    life3 : deriz/objects/Art  + Sprite picture=objects/bear_generator_3  + LifeShow from=3 to=3
    life4 : deriz/objects/Art  + Sprite picture=objects/bear_generator_4  + LifeShow from=4
