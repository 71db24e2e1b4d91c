# Bits that are thrown out, tumble and fall.
bits
  + Particles picture=effects/crumb number=6 life=0.42,0.58 speed=1.8,3.6 size=0.16,0.28 radius=0.08,0.2 \
      spread=290 drag=3 gravity=7 angle=0,360 spin=-420,420 growth=0,0.5;0.15,1;0.65,0.9;1,0
