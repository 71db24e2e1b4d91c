light : deriz/objects/Art  + Sprite picture=objects/bulb_Deriz1
  next : deriz/objects/Art
