RewardOptimizationUIForm : rewards/OlderForm  + RewardOptimizationUIForm kind=Fixed
  Parts
    _SkeletonGraphicGiftbox : rewards/GiftBox  at=0,-230
