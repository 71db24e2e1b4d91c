# A piece that shows nothing by itself: the part of an object, or a cell of an area.
piece  + EliminateItem  + SortingGroup
  wave
    show
