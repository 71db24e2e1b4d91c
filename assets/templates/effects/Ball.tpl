# A colour ball that spins in its own light.
ball  + ClipPlayer clips=effects/spin
  rays  + Sprite picture=effects/rays size=1.9,1.9 color=#FFD970 additive
  crown  active=no  + Sprite picture=effects/flash size=1.35,1.35 color=#FFC636
  body  + Sprite picture=effects/ball size=0.8,0.8
