# The stars stand where the fill ends at 29 %, 71 % and 100 %. Each has a look for none, one and two passes.
stars
  progress_bar_background_normal  at=-5.5,0 size=204,36  + Image picture=kit/bar_track touchable=no
  progress_bar_background_hard  at=-5.5,0 size=204,36  + Image picture=kit/bar_track color=#E0B8D8 touchable=no
  progress_bar_normal  + Image picture=kit/bar_green touchable=no
  progress_bar_hard  + Image picture=kit/bar_pink touchable=no
  star10  at=-36,1 size=42,42  + Image picture=icons/star_empty touchable=no
  star11 : deriz/eui/star  at=-36,1
  star12 : deriz/eui/star  at=-36,1
    face  + Image picture=icons/star_rainbow
  star20  at=38.5,1 size=42,42  + Image picture=icons/star_empty touchable=no
  star21 : deriz/eui/star  at=38.5,1
  star22 : deriz/eui/star  at=38.5,1
    face  + Image picture=icons/star_rainbow
  star30  at=90,1 size=50,50  + Image picture=icons/star_empty touchable=no
  star31 : deriz/eui/star  at=90,1 scale=1.18
  star32 : deriz/eui/star  at=90,1 scale=1.18
    face  + Image picture=icons/star_rainbow
