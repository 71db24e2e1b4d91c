LifeCounter  size=240,64  + Button  + LifeColumn life=icons/life unlimitedLife=icons/life_endless
  _Btn  anchor=stretchX size=-44,56  + Image picture=kit/counter
  _TimeText  anchor=stretch at=8,1 size=-120,-16  + Text style=counter size=28 shrink=0.6 wrap=no
    + Lauguage unableSetHeight
  # As large as the lives that fly here, and scaled down: they shrink to the same scale.
  Heart  anchor=left at=30,0 size=128,128 scale=0.62 tag=life
    _BG  + Image picture=icons/life touchable=no
    _Text  at=0,4 size=90,70  + Text style=badge size=54 wrap=no
  Add  anchor=right at=-24,-2  + Image picture=kit/add
