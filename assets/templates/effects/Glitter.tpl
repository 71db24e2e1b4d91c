# What a flying thing sheds on its way.
glitter
  + Particles picture=effects/sparkle inWorld loop number=7 length=0.25 life=0.25,0.4 speed=0.2,0.9 size=0.16,0.32 \
      radius=0,0.15 growth=0,0.6;0.2,1;1,0
