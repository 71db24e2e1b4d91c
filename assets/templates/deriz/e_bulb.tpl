# Its piece stands half a cell right of its middle and half a cell below.
piece : deriz/objects/Block
  wave/show  at=-0.38,0.38  + BulbShow
    panel : deriz/objects/Art  + Sprite picture=objects/bulb_panel
    lights
      1 : deriz/objects/Light  at=0.416,-0.356  + LifeShow from=0
      2 : deriz/objects/Light  at=0,-0.356  + LifeShow from=1
      3 : deriz/objects/Light  at=-0.416,-0.356  + LifeShow from=2
      4 : deriz/objects/Light  at=0.416,0.249  + LifeShow from=3
      5 : deriz/objects/Light  at=0,0.249  + LifeShow from=4
      6 : deriz/objects/Light  at=-0.416,0.249  + LifeShow from=5
