# How many pieces of a kind were taken. It lasts as long as its glitter.
label : effects/Sparkles  + Particles number=4 life=0.5,1.1 order=-1  + SortingGroup sortingLayer=Effects order=80
  + EliminateParticle particle=. pops=Deriz1,Deriz2,Deriz3,Deriz4,Deriz5,Exchange,Bomb,Horizon,Vertical,Missle
  Deriz1 : effects/Count
    icon  + Sprite picture=pieces/Deriz1_0
  Deriz2 : effects/Count
    icon  + Sprite picture=pieces/Deriz2_0
  Deriz3 : effects/Count
    icon  + Sprite picture=pieces/Deriz3_0
  Deriz4 : effects/Count
    icon  + Sprite picture=pieces/Deriz4_0
  Deriz5 : effects/Count
    icon  + Sprite picture=pieces/Deriz5_0
  Exchange : effects/Count
    icon  + Sprite picture=pieces/Exchange_0
  Bomb : effects/Count
    icon  + Sprite picture=pieces/Bomb_0
  Horizon : effects/Count
    icon  + Sprite picture=pieces/Horizon_0
  Vertical : effects/Count
    icon  + Sprite picture=pieces/Vertical_0
  Missle : effects/Count
    icon  + Sprite picture=pieces/Missle_0
