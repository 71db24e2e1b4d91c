PreviewRewardItem : rewards/Cell
