# The slabs stand in the order of the life index that their loss leaves.
piece : deriz/objects/Block
  wave/show
    body : deriz/objects/Art  + Sprite picture=objects/ice_generator
    slabs
      slab1 : deriz/objects/Art  at=0.356,-0.356  + Sprite picture=objects/ice_generator_cover  + LifeShow from=1
      slab2 : deriz/objects/Art  at=-0.356,-0.356  + Sprite picture=objects/ice_generator_cover  + LifeShow from=2
      slab3 : deriz/objects/Art  at=0.356,0.356  + Sprite picture=objects/ice_generator_cover  + LifeShow from=3
      slab4 : deriz/objects/Art  at=-0.356,0.356  + Sprite picture=objects/ice_generator_cover  + LifeShow from=4
