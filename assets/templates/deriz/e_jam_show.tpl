jam  + EliminateTrainPath area=jam order=-1
