# The shuffle booster: two dice tumble across the board and burst as it is mixed.
dice  + EliminateParticle  + ClipPlayer clips=deriz/boosters/dice  + SortingGroup sortingLayer=Effects order=9500
  glow  + Sprite picture=kit/rays size=6,6 color=#FFF3A0
  first  at=-0.75,0  + Sprite picture=icons/dice size=1.6,1.6 order=2
  second  at=0.8,-0.15  + Sprite picture=icons/dice size=1.45,1.45 order=1
  stars  + Particles picture=icons/star number=22 delay=1.8 life=0.5,0.8 speed=4,9 drag=3 size=0.25,0.45 spin=-400,400 \
      growth=0,1;0.7,1;1,0 order=3
