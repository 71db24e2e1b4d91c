RedChoice : devtools/panel/Choice
  Control  + Image picture=kit/tile_red
    Label  + Text style=buttonRed
