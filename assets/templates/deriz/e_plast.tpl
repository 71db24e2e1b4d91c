# Its body is drawn as part of an area.
piece  + EliminateItem  + SortingGroup
  wave
    show  + ClipPlayer clips=pieces/spread  + EliminateMessager
      face : deriz/objects/Art  + Sprite picture=overlays/plasticine_face
