# A crate, then its bottle, then nothing.
piece : deriz/objects/Cover
  wave/show/lifeChangeShow
    box : deriz/objects/Art  + Sprite picture=objects/milk_crate  + LifeShow from=2
    bottle : deriz/objects/Art  + Sprite picture=objects/milk_bottle  + LifeShow from=1 to=1
