# Counts what a colour ball has caught.
charge  + SortingGroup sortingLayer=Effects order=80
  anima  at=0,0.85  + ClipPlayer clips=effects/label
    plate  + Sprite picture=effects/plate size=1.1,0.58
    count  scale=0.01  + Text style=count
