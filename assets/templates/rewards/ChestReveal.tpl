ChestReveal : rewards/Reveal
  Stand
    _SkeletonGraphicGiftbox : rewards/Chest
