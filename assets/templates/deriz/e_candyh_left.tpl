piece : deriz/e_candyh_right
  wave/show/reel  + Sprite picture=objects/candy_hard_head_left
