Trophies  size=72,84 active=no
  Cup  at=0,12 size=52,52  + Image picture=icons/trophy touchable=no
  _trophyText  at=0,-26 size=72,28  + Text style=counter size=24 shrink=0.7 wrap=no  + OwnColor own=#183576 other=#543475
