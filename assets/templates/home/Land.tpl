# What a land puts under the buttons of a segment: its ground, and on that what moves.
Land  anchor=bottomLeft pivot=bottomLeft size=720,1400
  Ground  size=720,1401  + Image touchable=no
