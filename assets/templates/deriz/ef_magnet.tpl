# Two heads snap together. The sparks fly across the line that joins them.
snap  + SortingGroup sortingLayer=Effects order=40  + EliminateParticle particle=chips
  bang : effects/Flash  + Particles size=1.3,1.3 color=#FFF48A
  vertical
    left : effects/Bits  + Particles picture=effects/spark number=6 direction=180 spread=50 speed=3,6 gravity=0 color=#FFF48A
    right : effects/Bits  + Particles picture=effects/spark number=6 direction=0 spread=50 speed=3,6 gravity=0 color=#FFF48A
  chips : effects/Bits  + Particles picture=effects/shard delay=0.6 number=12 size=0.2,0.34 colors=#F42C45;#22B8F7;#F1F0FA
