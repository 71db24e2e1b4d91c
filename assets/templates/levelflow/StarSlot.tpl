# The star lands at 80 % of its size.
StarSlot
  Dent  size=156,156  + Image picture=icons/star_empty color=#FFFFFF60 touchable=no
  Background  size=156,156  + Image picture=icons/star_empty touchable=no
  Star  size=204,204  + Image picture=icons/star touchable=no  + Group
  Sparks  active=no  + Particles picture=icons/star number=10 life=0.4,0.7 speed=260,460 size=22,40 spin=-240,240  \
      radius=30,50 drag=2.5 gravity=300 growth="0,1;0.6,1;1,0"
