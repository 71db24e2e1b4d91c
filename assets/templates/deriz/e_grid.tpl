# The ground of one place of the board. The page tells it which parts to show.
grid
  + EliminateGridBackground pictures=board/ pixelsPerUnit=168.42 frameOffset=0.26125 \
      effectSpeed=2.5 effectColors=0,#E4F6FFC0;0.3,#A6D8FF80;1,#7FA6FF00
