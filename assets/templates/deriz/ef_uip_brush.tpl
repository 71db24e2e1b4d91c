# The row booster. The game moves "point" along the row.
brush  + EliminateParticle uiPropMoveHook=point  + SortingGroup sortingLayer=Effects order=9500
  point
    icing  + Trail time=0.45 width=0.62 taper=0.35 gradient=0,#FF6FA5;0.6,#FFC2DAD0;1,#FFC2DA00  + EliminateClear
    gloss  at=0,0.14  + Trail time=0.35 width=0.12 taper=0.2 gradient=0,#FFFFFFD0;1,#FFFFFF00 order=1  + EliminateClear
    sprinkles  + Particles picture=kit/plate_white number=30 length=0.5 loop inWorld life=0.3,0.5 speed=1,3 gravity=8 \
        size=0.08,0.14 spin=-500,500 colors=#FFFFFF;#22B8F7;#FFCB1F;#5CC62F growth=0,1;0.7,1;1,0 order=2
    show  + Sprite picture=icons/brush size=1.6,1.6 pivot=0.28,0.26 order=3  + ClipPlayer clips=deriz/boosters/brush
