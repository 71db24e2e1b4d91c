Guide2 : home/Guide
  Present  + GuideItemPopup prop=HAMMER
