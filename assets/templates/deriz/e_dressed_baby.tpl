# The cub with a slot for each piece of clothing. A slot shows nothing until it is dressed.
baby : deriz/objects/Baby  + SortingGroup  + Skeleton clips=deriz/objects/baby_expressions play=IdleNormal  + BabySpine
  sway/body
    Back_01  + Sprite order=0
    Clothing_01  + Sprite order=2
    Pants_01  + Sprite order=2
    Braces_01  + Sprite order=2
    Overalls_01  + Sprite order=2
    Skirt_01  + Sprite order=2
    Overalls_00  + Sprite order=2
    Skirt_00  + Sprite order=2
    Skirt_03  + Sprite order=2
    Wing_L_01  at=-0.5,0.2  + Sprite order=0
    Wing_R_01  at=0.5,0.2  + Sprite order=0
  sway/armL
    Clothing_L_01  + Sprite order=5
    Clothing_L_02  + Sprite order=5
    Overalls_L_01  + Sprite order=5
    Clothing_L_00  + Sprite order=5
    Clothing_L_03  + Sprite order=5
  sway/armR
    Clothing_R_01  + Sprite order=5
    Clothing_R_02  + Sprite order=5
    Overalls_R_01  + Sprite order=5
    Clothing_R_03  + Sprite order=5
  sway/footL
    Pants_L_01  + Sprite order=4
    Sock_L_01  + Sprite order=4
    Sock_L_02  + Sprite order=4
    Sock_L_01_01  + Sprite order=4
    Sock_L_02_02  + Sprite order=4
  sway/footR
    Pants_R_01  + Sprite order=4
    Sock_R_01  + Sprite order=4
    Sock_R_02  + Sprite order=4
    Sock_R_01_01  + Sprite order=4
    Sock_R_02_02  + Sprite order=4
  sway/neck/head
    Glasses_01  at=0,-0.06  + Sprite order=9
    Hat_01  at=0,0.46  + Sprite order=9
    Hat_Back_01  at=0,0.46  + Sprite order=4
    Teat_01  at=0,-0.42  + Sprite order=9
