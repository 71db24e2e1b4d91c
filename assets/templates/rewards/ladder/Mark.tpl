Mark  size=0,0
  Prop  at=0,52 size=56,56  + Image picture=icons/bomb touchable=no
  Pin  size=44,44  + Image picture=kit/badge_gold touchable=no
    Number  anchor=stretch at=0,2  + Text text=1 style=label size=26 outline=#8F4708 wrap=no
