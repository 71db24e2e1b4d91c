fish  + EliminateFish speed=5  + SortingGroup order=1
  body  at=0,-0.04 scale=0.55  + Skeleton clips=deriz/objects/fish play=idle
    picture : deriz/objects/Art  + Sprite picture=pieces/Fish_0
