RewardItem : rewards/Cell
