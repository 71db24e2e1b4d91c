piece : deriz/e_phono
  wave/show/lifeChangeShow/horn  + Sprite picture=objects/phonograph_horn_left
