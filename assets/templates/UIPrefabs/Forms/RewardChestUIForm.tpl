RewardChestUIForm : rewards/OlderForm  + RewardChestUIForm kind=Fixed
  Parts
    _SkeletonGraphicGiftbox : rewards/Chest  at=0,-230  + Skeleton skin=Gold
    _SkeletonGraphicStarbox : rewards/Chest  at=0,-230
