# The game turns its head the way it drives.
piece : deriz/e_part
  wave/show
    head : deriz/objects/Art  + Sprite picture=objects/train_right  + ClipPlayer clips=deriz/objects/train
