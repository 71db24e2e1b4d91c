column : deriz/objects/Art  + Sprite picture=objects/slots_column
  hint  + Sprite picture=pieces/Exchange_0 size=0.28,0.28 color=#FFFFFF60
  prop  + Sprite size=0.38,0.38  + ClipPlayer clips=deriz/objects/prize
