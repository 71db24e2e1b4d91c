# The stone and its shadow are hung in here.
copy  + SortingGroup sortingLayer=Effects order=100  + EliminateItemFly
  shadow
  show
