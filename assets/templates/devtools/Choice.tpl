Choice  size=160,60  + Image picture=kit/tile_blue sliceScale=0.6  + DropDown reach=0,60 plate=kit/plate_paper
  Label  anchor=stretch at=0,2 size=-20,-8  + Text style=buttonBlue size=26 shrink=0.6 wrap=no
