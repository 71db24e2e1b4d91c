fly_coin : UIPrefabs/UIReward/CoinRotateImage
