# Six bottles under a lid.
piece : deriz/objects/Block
  wave/show
    box : deriz/objects/Art  + Sprite picture=objects/coke_box
    bottle0 : deriz/objects/Art  at=0.404,-0.309  + Sprite picture=objects/coke_bottle  + LifeShow from=0
    bottle1 : deriz/objects/Art  at=0,-0.309  + Sprite picture=objects/coke_bottle  + LifeShow from=1
    bottle2 : deriz/objects/Art  at=-0.404,-0.309  + Sprite picture=objects/coke_bottle  + LifeShow from=2
    bottle3 : deriz/objects/Art  at=0.404,0.338  + Sprite picture=objects/coke_bottle  + LifeShow from=3
    bottle4 : deriz/objects/Art  at=0,0.338  + Sprite picture=objects/coke_bottle  + LifeShow from=4
    bottle5 : deriz/objects/Art  at=-0.404,0.338  + Sprite picture=objects/coke_bottle  + LifeShow from=5
    cover : deriz/objects/Art  + Sprite picture=objects/coke_cover  + LifeShow from=6
