RewardRacingChestUIForm : rewards/ChestReveal  + RewardRacingChestUIForm kind=Fixed sound=UI_BuyProps
