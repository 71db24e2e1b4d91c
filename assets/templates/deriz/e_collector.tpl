# The game gives blanket, roll and seams their size.
piece : deriz/objects/Block
  wave/show  + EliminateCollectorFold speed=2 seamMargin=0.09 stitchLength=0.2
    blanket1 : deriz/objects/Art  + Sprite picture=objects/collector_blanket
    ant_line
      line_bottom  + Line picture=objects/collector_stitches width=0.045 inWorld=no
      line_right  + Line picture=objects/collector_stitches width=0.045 inWorld=no
      line_top  + Line picture=objects/collector_stitches width=0.045 inWorld=no
      line_left  + Line picture=objects/collector_stitches width=0.045 inWorld=no
    blanket2 : deriz/objects/Art  active=no  + Sprite picture=objects/collector_roll
    label
      item : deriz/objects/Art  at=0,0.2  + Sprite picture=pieces/Deriz1_0
      count : deriz/objects/Count  at=0,-0.36  + Text size=46
