RewardAnimationUIForm  anchor=stretch  + Canvas  + RewardAnimationUIForm kind=Fixed
  _BG  anchor=stretch  + Image color=#00000000
