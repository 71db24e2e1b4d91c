wafer  + EliminateTrainPath area=wafer order=-2
