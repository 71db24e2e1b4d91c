# Two heads that face each other along a cord.
piece : deriz/e_part
  wave/show
    cord  + CordShow cord=magnet_link startHead=objects/magnet_start endHead=objects/magnet_end
      start : deriz/objects/Art  + Sprite picture=objects/magnet_start_right  + ClipPlayer clips=deriz/objects/limb
      end : deriz/objects/Art  + Sprite picture=objects/magnet_end_left  + ClipPlayer clips=deriz/objects/limb
