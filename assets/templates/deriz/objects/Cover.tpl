# A part that shows its own lives, and reels when it loses one.
piece  + EliminateItem  + SortingGroup
  wave
    show
      lifeChangeShow  + ClipPlayer clips=deriz/objects/cover  + EliminateMessager
