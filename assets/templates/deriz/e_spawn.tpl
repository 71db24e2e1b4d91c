# Shows what a spawner makes. It stands one cell above the cell that it fills.
spawner  + SortingGroup
  chute  at=0,-0.2  + Sprite picture=board/spawner pixelsPerUnit=168.42
  one  at=0,-0.176 active=no
    icon  + Sprite size=0.25,0.25 order=1
  two  at=0,-0.176 active=no
    first  at=-0.09,0  + Sprite size=0.22,0.22 order=1
    second  at=0.09,0  + Sprite size=0.22,0.22 order=1
