# The crates are pieces of their own. The game adds a table for each cell.
piece : deriz/e_part
  wave/show
    belt  + EliminateConveyerBeltShow area=belt
      arrows  + EliminateConveyerBeltMove picture=objects/belt_arrow size=0.3 order=1
    tables
