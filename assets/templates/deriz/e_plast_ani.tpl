# It runs out from under the area.
flow  active=no  + EliminateLiquidAnimation  + ClipPlayer clips=deriz/objects/flow
  blob  + EliminateGrassShow area=plasticine lone order=-2
