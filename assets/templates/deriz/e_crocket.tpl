# The game gives it its picture, and turns the place of its count with it.
piece : deriz/e_part
  wave/show
    anima : deriz/objects/Art  + Sprite picture=objects/CollectRocketRedRight  + ClipPlayer clips=deriz/objects/limb
      count : deriz/objects/Count  at=-0.249,0  + Text size=24
