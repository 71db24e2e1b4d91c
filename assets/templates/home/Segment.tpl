# A piece of the map. Places count from its lower left corner. The buttons lie above the ground of the next segment too.
Segment  size=720,1400  + MapItem
  # Gets the segment's template from home/lands.
  Land  anchor=bottomLeft pivot=bottomLeft size=720,1400
  BorderBelow  anchor=bottom size=720,220 active=no  + Image touchable=no
  BorderAbove  anchor=top size=720,220 active=no  + Image touchable=no
  LevelBtnParent  anchor=bottomLeft pivot=bottomLeft size=720,1400  + Canvas order=1
