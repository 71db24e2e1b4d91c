# The level gives the cones their colours.
piece : deriz/objects/Block
  wave/show
    table : deriz/objects/Art  + Sprite picture=objects/icecream_table
    cones
      cone0 : deriz/objects/Art  at=-0.404,0.309  + Sprite picture=objects/icecream_Deriz1
      cone1 : deriz/objects/Art  at=0,0.309  + Sprite picture=objects/icecream_Deriz1
      cone2 : deriz/objects/Art  at=0.404,0.309  + Sprite picture=objects/icecream_Deriz1
      cone3 : deriz/objects/Art  at=-0.404,-0.309  + Sprite picture=objects/icecream_Deriz1
      cone4 : deriz/objects/Art  at=0,-0.309  + Sprite picture=objects/icecream_Deriz1
      cone5 : deriz/objects/Art  at=0.404,-0.309  + Sprite picture=objects/icecream_Deriz1
