# Now and then a coin peeps out of its slot.
piece : deriz/e_blocker
  wave/show/lifeChangeShow
    spine  + Skeleton clips=deriz/objects/piggy_bank  + EliminateSpine  + EliminatePiggyBankAnimation idleIndex=0
      coin  at=0,0.2 active=no  + Sprite picture=pieces/Coin_0 size=0.3,0.3 order=-1
