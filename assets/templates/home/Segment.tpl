# A piece of the map. Places count from its lower left corner. The buttons lie above the ground of the next segment too.
Segment  size=720,1400  + MapItem
  Ground  size=720,1401  + Image touchable=no
  Life  anchor=bottomLeft pivot=bottomLeft size=720,1400
  LevelBtnParent  anchor=bottomLeft pivot=bottomLeft size=720,1400  + Canvas order=1
