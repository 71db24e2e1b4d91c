# A pack of two.
piece : deriz/objects/Block
  wave/show
    life0 : deriz/objects/Art  + Sprite picture=objects/diaper_pack_0  + LifeShow from=-1 to=0
    life1 : deriz/objects/Art  + Sprite picture=objects/diaper_pack_1  + LifeShow from=1
