# A collect rocket under way. The game gives it its picture, and turns the exhaust, which is drawn for one flying down.
rocket  + SortingGroup sortingLayer=Effects order=60
  exhaust
    smoke : effects/Puffs  at=0,0.7  + Particles inWorld loop number=16 length=0.3 speed=0.4,1.2 colors=#FFFDF4;#FFC98A
    flame : effects/Flash  at=0,0.85  + Particles loop number=3 length=0.12 life=0.12,0.12 size=0.6,0.8 color=#FFC636
  show : deriz/objects/Art  + Sprite picture=objects/CollectRocketRedDown order=1
