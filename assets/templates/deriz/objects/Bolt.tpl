# It stands on what it strikes.
bolt  + SortingGroup sortingLayer=Effects order=55  + Line picture=objects/lightning_strip width=0.42
  shine  active=no  + Sprite picture=effects/glow size=1,1 color=#A6F4FF additive
