piece : deriz/e_candys_right
  wave/show/reel  + Sprite picture=objects/candy_soft_head_down
