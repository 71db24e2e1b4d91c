BoxReveal : rewards/Reveal
  Stand
    _SkeletonGraphicGiftbox : rewards/GiftBox
