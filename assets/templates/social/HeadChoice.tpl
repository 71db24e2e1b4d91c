HeadChoice : social/Head  scale=0.88  + Button
  _Selected  size=184,184 active=no  + Image picture=kit/focus color=#4FD030 touchable=no
  _Tick  at=48,-46 active=no  + Image picture=kit/ticked touchable=no
