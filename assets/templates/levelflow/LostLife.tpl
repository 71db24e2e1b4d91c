LostLife  size=170,150  + LostLife broken=icons/life_broken whole=icons/life
  Show  + ClipPlayer clips=levelflow/heartbreak
    Heart  size=150,150  + Image picture=icons/life_broken touchable=no
    _LifeNum  at=50,-42 size=120,90  + Text style=number size=68 outline=#7D0630 wrap=no
