# A coin jumps out of the piggy bank's slot, up to where its flight to the goal begins.
coin  + EliminateParticle  + SortingGroup sortingLayer=Effects order=100  + ClipPlayer clips=effects/payout
  show  + Sprite picture=pieces/Coin_0 pixelsPerUnit=168.42
