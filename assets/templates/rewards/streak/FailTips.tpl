FailTips  size=640,112  + Image picture=kit/row_gold touchable=no  + WinStreakFailTips
  sliderBg  anchor=stretchX at=0,2 size=-16,22  + Image picture=kit/plate_white sliceScale=0.4 touchable=no
    sliderFill  anchor=left pivot=left size=100,22  + Image picture=kit/bar_green touchable=no
  sitePoints  at=0,2
    Site1 : rewards/streak/Site  at=-240,0
    Site2 : rewards/streak/Site  at=-116,0
    Site3 : rewards/streak/Site  at=4,0
    Site4 : rewards/streak/Site  at=124,0
    Site5 : rewards/streak/Site  at=244,0
  submarineGo : rewards/streak/Teapot  scale=0.6
