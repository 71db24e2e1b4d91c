# Marks what a bee has chosen, until it lands there or the piece has gone.
mark  + ClipPlayer clips=deriz/mark  + SortingGroup sortingLayer=Effects order=25
  ring  + Sprite picture=effects/target size=0.9,0.9
