RewardBoxUIForm2 : rewards/BoxReveal  + RewardBoxUIForm2 kind=Fixed sound=UI_BuyProps
  _CloseText  at=0,-500
