# The special pieces that were made, and last the colour ball's charges.
Specials : devtools/match/Counts
  slots
    missle : devtools/match/Count
      icon  + Image picture=pieces/Missle_0
    horizon : devtools/match/Count
      icon  + Image picture=pieces/Horizon_0
    vertical : devtools/match/Count
      icon  + Image picture=pieces/Vertical_0
    bomb : devtools/match/Count
      icon  + Image picture=pieces/Bomb_0
    exchange : devtools/match/Count
      icon  + Image picture=pieces/Exchange_0
    exchangeCharge : devtools/match/Count
      icon  + Image picture=icons/bolt
