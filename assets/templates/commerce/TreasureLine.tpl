# The three places of a line, each on a shelf of the pantry.
TreasureLine
  First  at=0,160
  Second  at=0,-135
    Arrow  at=0,150 size=56,56  + Image picture=icons/arrow_up touchable=no
  Third  at=0,-430
    Arrow  at=0,150 size=56,56  + Image picture=icons/arrow_up touchable=no
