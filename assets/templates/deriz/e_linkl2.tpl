# A cup, and then its saucer.
piece : deriz/objects/Cover
  wave/show/lifeChangeShow
    life0 : deriz/objects/Art  + Sprite picture=objects/linker_cup_0  + LifeShow from=-1 to=0
    life1 : deriz/objects/Art  + Sprite picture=objects/linker_cup_1  + LifeShow from=1
