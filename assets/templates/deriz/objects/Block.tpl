# An object that jumps and pops as a whole. What only some of its lives show has a LifeShow; the life of the dead is -1.
piece  + EliminateItem  + SortingGroup
  wave
    show  + ClipPlayer clips=deriz/objects/block  + EliminateMessager
