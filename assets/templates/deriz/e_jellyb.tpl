# Half a cell by one. The game scales it to the cells that it lies under.
piece : deriz/e_part
  wave/show
    bear : deriz/objects/Art  + Sprite picture=objects/jelly_bear pixelsPerUnit=336.84
