# The wafer itself is drawn as an area.
piece : deriz/objects/Cover
  wave/show/lifeChangeShow
    cream : deriz/objects/Art  + Sprite picture=objects/wafer_cream  + LifeShow from=1
