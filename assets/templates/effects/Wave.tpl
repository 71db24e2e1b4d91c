# The front of a blast.
wave : effects/Ring  + Particles picture=effects/wave additive growth=0,0.1;0.25,0.58;0.55,0.86;1,1
