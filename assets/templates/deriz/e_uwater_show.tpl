pond  + SortingGroup order=-1  + EliminateUnderWaterShow area=water
  ice  + EliminateGrassShow area=ice
  effect  + EliminateUnderWaterEffect picture=effects/sparkle size=0.24 period=3.5
