DailyBonusRewardAnimationUIForm  anchor=stretch  + Canvas  + DailyBonusRewardAnimationUIForm kind=Fixed
  _BG  anchor=stretch  + Image color=#00000000
