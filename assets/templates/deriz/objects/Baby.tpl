# The baker's cub, sitting. Its origin is on the ground.
baby
  sway
    body  at=0,0.48  + Sprite picture=baby/body_clean order=1
    footL  at=-0.4,0.16 angle=18  + Sprite picture=baby/foot_bare order=3
    footR  at=0.4,0.16 angle=-18  + Sprite picture=baby/foot_bare order=3
    armL  at=-0.3,0.72 angle=-28  + Sprite picture=baby/arm_bare order=4
    armR  at=0.3,0.72 angle=28  + Sprite picture=baby/arm_bare order=4
    neck  at=0,0.8 scale=0.92
      head  at=0,0.52  + Sprite picture=baker/head order=5
        mud  at=0,-0.1 active=no  + Sprite picture=baby/mud order=6
        eyes  at=0,-0.06 scale=1.1  + Sprite picture=baker/eyes_open order=7
        mouth  at=0,-0.42  + Sprite picture=baker/mouth_smile order=7
        hood  at=0,0.46 active=no  + Sprite picture=baby/hood order=8
    bottle  at=0.2,0.66 angle=50 scale=0.5 active=no  + Sprite picture=pieces/MiniGameBottle_0 order=9
    unicorn  at=0.05,0.38 scale=0.62 active=no  + Sprite picture=pieces/MiniGameUnicorn_0 order=3
