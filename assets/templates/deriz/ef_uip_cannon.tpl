# The column booster. It stands below the board, and the game moves "point", its shot, up the column.
cannon  + EliminateParticle uiPropMoveHook=point  + ClipPlayer clips=deriz/boosters/cannon \
    + SortingGroup sortingLayer=Effects order=9500
  point
    tail  + Trail time=0.35 width=0.55 taper=0.15 gradient=0,#FFF3A0;0.4,#FF8A1FC0;1,#FF6FA500  + EliminateClear
    sparks  + Particles picture=icons/star number=20 length=0.5 loop inWorld life=0.3,0.45 speed=0.6,2 size=0.14,0.26 \
        spin=-400,400 growth=0,1;1,0 order=1
    glow  + Sprite picture=kit/glow size=1.6,1.6 color=#FFE08A additive order=1
    shot  + Sprite picture=kit/badge_red size=0.62,0.62 order=2
  smoke  at=0,0.7  + Particles picture=kit/disc number=10 life=0.35,0.6 speed=1.5,3 drag=4 spread=200 size=0.35,0.6 \
      gradient=0,#FFFFFF;1,#FFEFD000 growth=0,0.5;1,1.2 order=3
  body
    show  angle=38  + Sprite picture=icons/cannon size=1.7,1.7 order=4
