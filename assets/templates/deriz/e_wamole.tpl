# The moles stand in the order of their life index.
piece : deriz/objects/Block
  wave/show  + EliminateWhackAMole variedIdleCircle=4,9
    cheese : deriz/objects/Art  + Sprite picture=objects/mole_cheese
    hole0 : deriz/objects/Mole  at=-0.333,0.143
    hole1 : deriz/objects/Mole  at=0.333,0.143
    hole2 : deriz/objects/Mole  at=-0.333,-0.475
    hole3 : deriz/objects/Mole  at=0.333,-0.475
