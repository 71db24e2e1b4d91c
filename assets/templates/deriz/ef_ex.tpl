# A colour ball while it shoots.
ball  + SortingGroup sortingLayer=Effects order=70  + ClipPlayer clips=effects/rise
  ring : effects/Ring  + Particles loop life=0.45,0.45 size=1.7,1.7 color=#FFF6C8
  setout : effects/Ball
  setout_super : effects/Ball  active=no
    crown  active=yes
