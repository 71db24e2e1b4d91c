Side  size=270,172
  Card  anchor=stretch size=8,8  + Image picture=kit/row touchable=no
  Item : rewards/Cell  at=0,18 scale=1.05  + Button
  Box  at=0,14 size=124,124  + Image picture=icons/chest1  + Button
  Btn : kit/SmallButton  at=0,-72 size=200,64 scale=0.8
    Label  + Lauguage id=1902
  Tick  at=92,-44  + Image picture=kit/ticked touchable=no  + ClipPlayer clips=rewards/tick
    Sparks  active=no  + Particles picture=icons/star number=12 life=0.4,0.5 speed=170,190 size=18,26 radius=34,34 \
        drag=3 spin=-240,240 growth=0,1;0.6,1;1,0
  Pops  at=0,-50 size=0,0  + Canvas order=5
