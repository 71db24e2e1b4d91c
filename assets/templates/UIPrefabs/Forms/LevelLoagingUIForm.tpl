LevelLoagingUIForm  anchor=stretch  + Canvas  + LevelLoagingUIForm texts=9110,9111,9112,9113  \
    pictures=baker/figure_pointing,baker/figure,baker/figure_cheering,baker/figure_pointing  \
    secondPictures=icons/pins,icons/bomb,icons/ball,icons/bee
  # The awning, which carries the sign while it comes and goes.
  Wall  anchor=stretch at=0,-36 size=0,72  + Image picture=kit/awning_top_normal
  Sign  anchor=stretch
    Rays : levelflow/Rays  at=0,150
    First  at=-110,150 scale=1.2  + Image picture=baker/figure touchable=no
    Second  at=220,170 scale=1.4  + Image picture=icons/bomb touchable=no
    Card  at=0,-230 size=660,280  + Image picture=kit/panel touchable=no
      Tip : kit/Paragraph  at=0,6 size=520,160  + Text size=38
