# Two layers of leaves, and then none.
piece : deriz/objects/Cover
  wave/show/lifeChangeShow
    leaves : deriz/objects/Art  + Sprite picture=objects/fragstone_leaves_1  + LifeShow from=2
    last_leaves : deriz/objects/Art  + Sprite picture=objects/fragstone_leaves_0  + LifeShow from=1 to=1
