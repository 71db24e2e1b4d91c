# A piece that can lose a life and stay.
piece  + EliminateItem  + SortingGroup
  wave
    show  + ClipPlayer clips=pieces/shared  + EliminateMessager
      lifeChangeShow  + ClipPlayer clips=pieces/lives  + EliminateMessager  + Sprite pixelsPerUnit=168.42
      glow  active=no  + Sprite picture=kit/glow size=1.1,1.1 color=#FFF6C8 additive order=-1
