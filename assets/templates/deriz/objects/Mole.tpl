hole : deriz/objects/Art  + Sprite picture=objects/mole_hole
  mole  at=0,-0.095  + Skeleton clips=deriz/objects/mole
    body : deriz/objects/Art  + Sprite picture=objects/mole pivot=bottom
