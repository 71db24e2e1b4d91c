# Waits to be played.
Sparkle : UIPrefabs/UIReward/Arrival
  Flash  + Particles autoplay=no
  Stars  + Particles autoplay=no number=8
