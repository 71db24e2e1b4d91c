# Where three avatars meet the caramel.
Landing  size=0,0
  Point1  at=0,0
  Point2  at=-62,14
  Point3  at=62,14
