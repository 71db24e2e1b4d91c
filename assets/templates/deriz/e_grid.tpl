# The ground of one place of the board. The page tells it which parts to show.
grid
  + EliminateGridBackground pictures=board/ pixelsPerUnit=168.42 frameOffset=0.26125 \
      effectSpeed=2.5 effectColors=0,#FFFFFF99;0.3,#FFF3A066;1,#FFF3A000
