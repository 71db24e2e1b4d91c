Guide5 : home/Guide
  Present  + GuideItemPopup prop=DICE
