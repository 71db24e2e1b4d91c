RewardIndividualCompetitionUIForm : rewards/BoxReveal  + RewardIndividualCompetitionUIForm kind=Fixed sound=UI_BuyProps
  _CloseText  at=0,-500
