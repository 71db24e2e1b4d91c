# Ten chicks on a red panel, and behind them a china hen.
piece : deriz/objects/Block
  wave/show
    hard_panel : deriz/objects/Art  + Sprite picture=objects/chicken_panel_hard
    big_chicken : deriz/objects/Art  + Sprite picture=objects/chicken_hen
      big_chicken_crack1 : deriz/objects/Art  + Sprite picture=objects/chicken_crack_1  + LifeShow from=-1 to=3
      big_chicken_crack2 : deriz/objects/Art  + Sprite picture=objects/chicken_crack_2  + LifeShow from=-1 to=2
      big_chicken_crack3 : deriz/objects/Art  + Sprite picture=objects/chicken_crack_3  + LifeShow from=-1 to=1
      big_chicken_crack4 : deriz/objects/Art  + Sprite picture=objects/chicken_crack_4  + LifeShow from=-1 to=0
    red_panel : deriz/objects/Art  + Sprite picture=objects/chicken_panel_red  + LifeShow from=5
    chicks
      chick_target1 : deriz/objects/Art  at=-0.368,0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=14
      chick_target2 : deriz/objects/Art  at=0,0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=13
      chick_target3 : deriz/objects/Art  at=0.368,0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=12
      chick_target4 : deriz/objects/Art  at=-0.499,0 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=11
      chick_target5 : deriz/objects/Art  at=-0.166,0 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=10
      chick_target6 : deriz/objects/Art  at=0.166,0 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=9
      chick_target7 : deriz/objects/Art  at=0.499,0 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=8
      chick_target8 : deriz/objects/Art  at=-0.368,-0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=7
      chick_target9 : deriz/objects/Art  at=0,-0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=6
      chick_target10 : deriz/objects/Art  at=0.368,-0.392 scale=0.5  + Sprite picture=pieces/chick  + LifeShow from=5
