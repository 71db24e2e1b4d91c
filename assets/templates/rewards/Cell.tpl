# One item of a gift, with its amount over its foot.
Cell  size=112,112  + ItemCell
  image  at=0,6 scale=0.8  + Image picture=icons/coin touchable=no
  text  at=0,-38 size=140,44  + Text style=count size=36 shrink=0.6 wrap=no
