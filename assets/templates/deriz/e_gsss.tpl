grass  + EliminateGrassShow area=grass order=-2
