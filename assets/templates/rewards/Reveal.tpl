# What the chests and boxes share; see ChestReveal and BoxReveal.
Reveal  anchor=stretch  + Canvas  + FadeIn darkens=0.12
  _BG  anchor=stretch  + Image color=#1A0A30D8
  _bg  at=0,-120 size=0,0 active=no  + ClipPlayer clips=rewards/burst
    Light  size=0,0  + ClipPlayer clips=rewards/rays
      Rays  size=1100,1100  + Image picture=kit/rays color=#FFE9A070 touchable=no
      Glow  size=760,760  + Image picture=kit/glow color=#FFD870A0 touchable=no
  Stand  at=0,-230 size=0,0
  _Particle  at=0,-170 active=no
    Stars  + Particles picture=icons/star number=22 life=0.8,1.4 speed=500,1100 size=22,46 spread=110 gravity=1300 \
        drag=1 spin=-200,200 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
    Flash  + Particles picture=kit/glow additive number=1 life=0.4,0.4 speed=0,0 size=700,700 growth=0,0.3;1,1 \
        gradient=0,#FFF3A0E0;1,#FFC63600
  _RewardList : rewards/Layouts  at=0,250 active=no
  _Item  size=0,0
  _CloseText  at=0,-580 size=620,64 active=no
    Words  size=620,64  + Text style=title size=40 outline=#470F8C wrap=no  + Lauguage id=541
      + ClipPlayer clips=levelflow/breathe
