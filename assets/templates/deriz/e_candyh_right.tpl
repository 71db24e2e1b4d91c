# A hard stripe and its reel.
piece : deriz/e_part
  wave/show
    cord  + CordShow cord=candy_hard
      end : deriz/objects/Art  + Sprite picture=objects/candy_hard_tip
    reel : deriz/objects/Art  + Sprite picture=objects/candy_hard_head_right  + ClipPlayer clips=deriz/objects/limb
