cloth  + EliminateTrainPath area=rope order=-2
