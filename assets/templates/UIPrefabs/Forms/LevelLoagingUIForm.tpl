LevelLoagingUIForm  anchor=stretch  + Canvas  + ClipPlayer clips=levelflow/loading  + LevelLoagingUIForm texts=9110,9111,9112,9113  \
    pictures=baker/figure_pointing,baker/figure,baker/figure_cheering,baker/figure_pointing  \
    secondPictures=icons/pins,icons/bomb,icons/ball,icons/bee
  Wall  anchor=stretch  + Image picture=kit/wallpaper_pink tiled
  Awning  anchor=stretchTop pivot=top size=0,180  + Image picture=kit/awning_top_normal touchable=no
  Rays : levelflow/Rays  at=0,150
  First  at=-90,150 scale=1.2  + Image picture=baker/figure touchable=no
  Holder  at=180,170 scale=1.4
    Second  + Image picture=icons/bomb touchable=no  + ClipPlayer clips=levelflow/float
  Card  at=0,-230 size=660,280  + Image picture=kit/panel touchable=no
    Tip : kit/Paragraph  at=0,6 size=520,160  + Text size=38
