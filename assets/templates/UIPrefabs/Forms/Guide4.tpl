Guide4 : home/Guide
  Present  + GuideItemPopup prop=VERT
