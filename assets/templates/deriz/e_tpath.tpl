# The rails of one train.
rails  + SortingGroup order=-3  + EliminateTrainPath area=rail
  shrink  active=no  + EliminateLiquidAnimation  + ClipPlayer clips=deriz/objects/ebb
    blob  + EliminateTrainPath area=rail lone order=-1
  flag : deriz/objects/Art  + Sprite picture=objects/train_flag order=1
