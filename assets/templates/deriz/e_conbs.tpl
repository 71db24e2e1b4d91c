belt  + EliminateConveyerBeltShow area=belt fill=no order=-3
