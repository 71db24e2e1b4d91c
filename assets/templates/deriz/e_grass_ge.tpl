# A seedling with an arm for each direction.
piece : deriz/e_part
  wave/show
    up  active=no  + CordShow cord=candy_line
      end : deriz/objects/Art  + Sprite picture=objects/candy_line_tip
    down  active=no  + CordShow cord=candy_line
      end : deriz/objects/Art  + Sprite picture=objects/candy_line_tip
    left  active=no  + CordShow cord=candy_line
      end : deriz/objects/Art  + Sprite picture=objects/candy_line_tip
    right  active=no  + CordShow cord=candy_line
      end : deriz/objects/Art  + Sprite picture=objects/candy_line_tip
    body : deriz/objects/Art  + Sprite picture=objects/grass_generator  + ClipPlayer clips=deriz/objects/limb
