# A page of the home form with its wallpaper and title. The bar covers its lowest 110.
Page  anchor=stretch
  # It also fills the gaps to the neighbouring pages.
  Wallpaper  anchor=stretch size=20,0  + Image picture=kit/wallpaper_pink tiled
  Header  anchor=stretchTop pivot=top size=0,150  + ScreenTopSafeArea
    Awning : home/TopAwning  at=0,-150
    Title  anchor=top at=0,-66 size=560,84  + Text style=title shrink=0.5 wrap=no  + Lauguage
