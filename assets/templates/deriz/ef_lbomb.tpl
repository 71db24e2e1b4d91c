# A bomb and a rolling pin. Six lines set out at 0.56 s.
linebomb : effects/Merge
  whole  + Sprite picture=goals/combine_bomb_line
  wave : effects/Wave  + Particles delay=0.52 size=4.2,4.2 color=#FFC2DA
  bang : effects/Flash  + Particles delay=0.5 life=0.28,0.28 size=3.6,3.6 color=#FF6FA5
  core : effects/Flash  + Particles delay=0.5 life=0.24,0.24 size=2.4,2.4
