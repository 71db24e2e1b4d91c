# Above the pieces that rest, below one that is being swapped.
arrows  + EliminateConveyerBeltMove picture=objects/belt_arrow size=0.26 order=200
