MapRow  size=720,1400  + MapSliderItem
