CoinRotateImageShadow : UIPrefabs/UIReward/CoinRotateImage  + Group alpha=0.35
  Coin  + Image color=#2A1244
