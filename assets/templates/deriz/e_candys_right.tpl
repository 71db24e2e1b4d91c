# A soft stripe and its reel.
piece : deriz/e_part
  wave/show
    cord  + CordShow cord=candy_soft
      end : deriz/objects/Art  + Sprite picture=objects/candy_soft_tip
    reel : deriz/objects/Art  + Sprite picture=objects/candy_soft_head_right  + ClipPlayer clips=deriz/objects/limb
