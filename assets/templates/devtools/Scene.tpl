Scene  anchor=stretch  + Canvas
  wallpaper  anchor=stretch  + Image picture=kit/wallpaper_cream tiled
  Window : devtools/Window
    About  size=530,150  + Text style=body
