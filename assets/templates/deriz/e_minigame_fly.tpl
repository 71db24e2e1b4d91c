# One of the cub's things on its way up.
copy  + SortingGroup sortingLayer=Effects order=100
  show  + Sprite picture=pieces/MiniGameSoap_0 pixelsPerUnit=130  + ClipPlayer clips=deriz/objects/baby_flight
