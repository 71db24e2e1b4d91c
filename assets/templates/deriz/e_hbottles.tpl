# An iron shelf of four bottles.
piece : deriz/objects/Block
  wave/show
    shelf : deriz/objects/Art  + Sprite picture=objects/hard_bottles_shelf
    bottle0 : deriz/objects/Art  at=0.285,-0.309  + Sprite picture=objects/hard_bottles_bottle  + LifeShow from=0
    bottle1 : deriz/objects/Art  at=-0.285,-0.309  + Sprite picture=objects/hard_bottles_bottle  + LifeShow from=1
    bottle2 : deriz/objects/Art  at=0.285,0.338  + Sprite picture=objects/hard_bottles_bottle  + LifeShow from=2
    bottle3 : deriz/objects/Art  at=-0.285,0.338  + Sprite picture=objects/hard_bottles_bottle  + LifeShow from=3
