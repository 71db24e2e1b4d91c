star  active=no
  sparks  + Particles picture=icons/star number=7 life=0.4,0.6 speed=110,190 drag=3 size=12,20 spin=-300,300 growth=0,1;0.6,1;1,0
  face  size=46,46  + Image picture=icons/star touchable=no  + ClipPlayer clips=deriz/eui/pop
