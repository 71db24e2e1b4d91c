# A shelf of eight bottles.
piece : deriz/objects/Block
  wave/show
    shelf : deriz/objects/Art  + Sprite picture=objects/bottles_shelf
    bottle0 : deriz/objects/Art  at=0.481,-0.309  + Sprite picture=objects/bottles_bottle  + LifeShow from=0
    bottle1 : deriz/objects/Art  at=0.16,-0.309  + Sprite picture=objects/bottles_bottle  + LifeShow from=1
    bottle2 : deriz/objects/Art  at=-0.16,-0.309  + Sprite picture=objects/bottles_bottle  + LifeShow from=2
    bottle3 : deriz/objects/Art  at=-0.481,-0.309  + Sprite picture=objects/bottles_bottle  + LifeShow from=3
    bottle4 : deriz/objects/Art  at=0.481,0.338  + Sprite picture=objects/bottles_bottle  + LifeShow from=4
    bottle5 : deriz/objects/Art  at=0.16,0.338  + Sprite picture=objects/bottles_bottle  + LifeShow from=5
    bottle6 : deriz/objects/Art  at=-0.16,0.338  + Sprite picture=objects/bottles_bottle  + LifeShow from=6
    bottle7 : deriz/objects/Art  at=-0.481,0.338  + Sprite picture=objects/bottles_bottle  + LifeShow from=7
