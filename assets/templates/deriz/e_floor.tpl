# Jam, grass and whatever else lies still under the pieces.
piece  + EliminateItem  + SortingGroup
  wave
    show
      lifeChangeShow  + ClipPlayer clips=pieces/floor  + EliminateMessager  + Sprite pixelsPerUnit=168.42
