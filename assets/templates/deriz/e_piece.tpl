# A piece with one life. The game gives it the picture of its type, of which 128 pixels are one cell.
# A type that needs more has a template of its own, named as in deriz/words/asset_names.h.
piece  + EliminateItem  + SortingGroup
  wave
    show  + ClipPlayer clips=pieces/shared  + EliminateMessager  + Sprite pixelsPerUnit=168.42
      glow  active=no  + Sprite picture=kit/glow size=1.1,1.1 color=#FFF6C8 additive order=-1
      streak  at=0,0.7 active=no  + Sprite picture=pieces/fall pixelsPerUnit=168.42 order=-1
