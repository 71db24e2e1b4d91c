Guide3 : home/Guide
  Present  + GuideItemPopup prop=HORIZ
