LanguageButton  size=266,80  + Button  + LanguageBtn red=kit/button_pink_64 blue=kit/button_blue_64
  Face  anchor=stretch at=0,-6 size=44,62  + Image picture=kit/button_pink_64 touchable=no
  Flag  anchor=left at=42,3 size=52,52  + Image touchable=no
  Label  anchor=stretch at=28,4 size=-92,-16  + Text style=buttonSmall size=32 shrink=0.6 wrap=no
