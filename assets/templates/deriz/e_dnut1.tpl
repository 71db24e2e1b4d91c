# A panda that claps.
piece : deriz/e_blocker
  wave/show/lifeChangeShow
    paws  + Skeleton clips=deriz/objects/panda  + EliminatePanda
      left : deriz/objects/Art  at=-0.226,-0.237  + Sprite picture=pieces/panda_paw
      right : deriz/objects/Art  at=0.226,-0.237  + Sprite picture=pieces/panda_paw
