# An item of a narrow pack: its icon, and its amount beside it.
PackLine  size=150,58  + GeneralRewardItem
  image  at=-44,0 scale=0.44  + Image picture=icons/coin touchable=no
  text  at=30,0 size=84,44  + Text style=count size=32 shrink=0.6 wrap=no
  limitless  at=30,0 size=84,44
    limitlessText  anchor=stretch  + Text style=count size=32 shrink=0.6 wrap=no
