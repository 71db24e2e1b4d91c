# Each has an icing of its own, which it keeps in flight.
piece  + EliminateItem  + SortingGroup
  wave
    show  + ClipPlayer clips=pieces/shared  + EliminateMessager
      bear  + Skeleton clips=deriz/objects/doughnut  + EliminateDoughnutBear
        body : deriz/objects/Art  + Sprite picture=pieces/DoughNut_0
      glow  active=no  + Sprite picture=kit/glow size=1.1,1.1 color=#FFF6C8 additive order=-1
