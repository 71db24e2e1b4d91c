# Every hit lights a lamp.
piece : deriz/objects/Block
  wave/show
    saucer : deriz/objects/Art  + Sprite picture=objects/ufo
    lamp1 : deriz/objects/Art  at=-0.522,-0.131  + Sprite picture=objects/ufo_lamp  + LifeShow from=-1 to=3
    lamp2 : deriz/objects/Art  at=0.522,-0.131  + Sprite picture=objects/ufo_lamp  + LifeShow from=-1 to=2
    lamp3 : deriz/objects/Art  at=-0.285,-0.22  + Sprite picture=objects/ufo_lamp  + LifeShow from=-1 to=1
    lamp4 : deriz/objects/Art  at=0.285,-0.22  + Sprite picture=objects/ufo_lamp  + LifeShow from=-1 to=0
    lamp5 : deriz/objects/Art  at=0,-0.249  + Sprite picture=objects/ufo_lamp  + LifeShow from=-1 to=-1
