# The hammer booster. It turns about the end of its handle, and its face meets the cell when the handle is level.
hammer  + EliminateParticle  + ClipPlayer clips=deriz/boosters/hammer  + SortingGroup sortingLayer=Effects order=9500
  aim  + Sprite picture=kit/focus size=1.05,1.05
  grip  at=-1.2,0.7
    shadow  at=0.08,-0.14  + Sprite picture=icons/hammer size=1.8,1.8 pivot=0.17,0.14 color=#1A0F4560 order=1
    show  + Sprite picture=icons/hammer size=1.8,1.8 pivot=0.17,0.14 order=2
