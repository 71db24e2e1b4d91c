RewardUIForm : rewards/OlderForm  + RewardUIForm kind=Fixed
  Parts
    _SkeletonGraphic : rewards/GiftBox  at=0,-230
    _SkeletonGraphicGiftbox : rewards/GiftBox  at=0,-230
