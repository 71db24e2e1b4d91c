# Where a crowd stands, from the front to the back. The first place is the player's.
Places  size=0,0
  Place1  at=0,22 scale=0.58
  Place2  at=-56,30 scale=0.42
  Place3  at=56,30 scale=0.42
  Place4  at=-30,58 scale=0.4
  Place5  at=30,58 scale=0.4
  Place6  at=-80,56 scale=0.38
  Place7  at=80,56 scale=0.38
  Place8  at=0,80 scale=0.38
  Place9  at=-54,84 scale=0.36
  Place10  at=54,84 scale=0.36
  Place11  at=-104,32 scale=0.38
  Place12  at=104,32 scale=0.38
