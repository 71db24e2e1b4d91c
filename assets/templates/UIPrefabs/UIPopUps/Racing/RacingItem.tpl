RacingItem : social/PrizeRow  + RacingItem
  _EntranceAnimation/Plate/Icon  + Image picture=icons/flag
