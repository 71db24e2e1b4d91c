# Half a carton, lying.
piece : deriz/objects/Block
  wave/show
    life0 : deriz/objects/Art  + Sprite picture=objects/fish_box_horizon_0  + LifeShow from=-1 to=0
    life1 : deriz/objects/Art  + Sprite picture=objects/fish_box_horizon_1  + LifeShow from=1
