# One beam of a colour ball. The rules move it for a third of a second and leave it lying, so its head ends by itself.
shoot  + SortingGroup sortingLayer=Effects order=65
  normal
    + Trail picture=effects/streak width=0.3 taper=0.5 time=0.3 \
        gradient=0,#FFFFFF;0.15,#FFE95A;0.4,#FF6FA5;0.65,#C466FB;1,#22D8FF80
  super  active=no
    + Trail picture=effects/streak width=0.4 taper=0.5 time=0.3 gradient=0,#FFFFFF;0.3,#FFF3A0;1,#FF8A1F80
  head  + Particles picture=effects/star number=1 life=0.36,0.36 speed=0,0 size=0.38,0.38 spin=600,600
