# The game gives the panel its size.
piece : deriz/e_part
  wave/show  + JigsawShow panelSizeAdd=0.08,0.08 placeColor=#2A0D1466 placeScale=0.86
    panel : deriz/objects/Art  at=0,-0.01  + Sprite picture=objects/jigsaw_panel
      places  at=0,0.01
    pieces  + ClipPlayer clips=deriz/objects/jigsaw
