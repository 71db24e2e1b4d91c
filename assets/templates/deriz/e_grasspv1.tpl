# Once it has its cells, each of them gets a length of roll in the place of this one.
piece : deriz/objects/Block
  wave/show
    roll : deriz/objects/Art  + Sprite picture=objects/grass_roll_vertical_whole_0
