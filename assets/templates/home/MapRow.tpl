MapRow  anchor=bottomLeft size=720,1400  + MapSliderItem
