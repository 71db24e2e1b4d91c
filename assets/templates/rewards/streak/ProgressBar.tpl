ProgressBar  size=480,96  + Image picture=kit/row_gold touchable=no  + WinStreakProgressBar
  Lemon  anchor=left at=44,4 size=100,100  + Image picture=rewards/lemon touchable=no
  Words : kit/Heading  at=0,3 size=270,48  + Text size=38  + Lauguage id=10620
  Plate  anchor=right at=-52,4 size=84,84  + Image picture=events/stage_filled touchable=no
    _textChangedEffect : UIPrefabs/UIReward/Arrival  active=no
    _text  anchor=stretch at=0,2 size=-14,-14  + Text style=count size=44 outline=#0E5428 shrink=0.6 wrap=no
