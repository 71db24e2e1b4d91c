# The race and the war: a scene on top, and a ranking that takes what the rest leaves.
EventScreen  anchor=stretch  + Canvas
  Wallpaper  anchor=stretch  + Image picture=kit/wallpaper_blue tiled
  Sky  anchor=stretchTop pivot=top size=0,400  + Image
  Top  anchor=top pivot=top size=720,400  + ScreenTopSafeArea
    Scene  size=720,400  + Image touchable=no
      # On a wide screen it goes on at both sides.
      Left  at=-720,0 size=720,400  + Image flipX touchable=no
        Further  at=-720,0 size=720,400  + Image touchable=no
      Right  at=720,0 size=720,400  + Image flipX touchable=no
        Further  at=720,0 size=720,400  + Image touchable=no
    Result  size=720,400 active=no
    Hem  anchor=bottom size=3600,26  + Image picture=kit/bar_gold touchable=no
    Title  at=0,148 size=480,80  + Text style=title size=60 shrink=0.5 wrap=no  + Lauguage
    _detailed  at=-304,146 size=80,80  + Image picture=kit/info  + Button
    _Close : kit/CloseButton  at=304,142
  Body  anchor=stretchY at=0,-206 size=680,-412  + ClearOfNotch
