figure  at=0,-0.6 active=no  + ClipPlayer clips=deriz/sender  + EliminateMessager
  rays  + Sprite picture=kit/rays size=5.5,5.5 color=#FFF3A0
  baker  at=0,0.9  + Sprite picture=baker/figure_cheering size=3,3.5 order=1
  gift  at=0,-0.3  + Sprite picture=icons/gift1 size=1.6,1.6 order=2
  stars  + Particles picture=icons/star number=14 delay=0.8 life=0.4,0.55 speed=3,6 drag=3 size=0.2,0.36 spin=-400,400 \
      growth=0,1;0.7,1;1,0 order=3
