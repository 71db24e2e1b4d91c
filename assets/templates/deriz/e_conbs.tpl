belt  + EliminateConveyerBeltShow area=belt order=-3
