Site  size=0,0
  normalLevelGo : rewards/streak/Number  scale=0.85
  giftBoxGo : rewards/streak/GiftBox  at=0,6 scale=0.66
