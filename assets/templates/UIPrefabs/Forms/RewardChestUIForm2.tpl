RewardChestUIForm2 : rewards/ChestReveal  + RewardChestUIForm2 kind=Fixed
  _ADBtn : rewards/DoubleButton  at=0,-472 active=no
