BigHeart  size=200,190
  Glow  size=300,300  + Image picture=kit/glow color=#FFD870B0 touchable=no
  Beat  + ClipPlayer clips=levelflow/heartbeat
    Heart  size=200,200  + Image picture=icons/life touchable=no
