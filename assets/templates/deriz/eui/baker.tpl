baker
  scale  at=0,4 scale=1.08
    spine  + Skeleton clips=deriz/eui/baker play=idle1
      halo  at=0,6 size=250,190  + Image picture=kit/glow color=#FFFFFF00 touchable=no
      sway  at=0,-60
        head  at=0,68  + Image picture=baker/head touchable=no
          eyes  at=0,-6  + Image picture=baker/eyes_open touchable=no
          mouth  at=0,-42  + Image picture=baker/mouth_smile touchable=no
          hat  at=-2,66  + Image picture=baker/hat touchable=no
        left  at=-56,10 active=no  + Image picture=baker/paw touchable=no
        right  at=56,10 active=no  + Image picture=baker/paw touchable=no
