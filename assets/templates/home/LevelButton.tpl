LevelButton  anchor=bottomLeft size=108,108  + Button
  + MapLevelBtn normal=map/button_normal hard=map/button_hard superHard=map/button_super gold=map/button_gold \
      trophy=map/button_trophy locked=map/button_locked lockedHard=map/button_locked_hard \
      lockedSuperHard=map/button_locked_super lockedGold=map/button_locked_gold \
      lockedLine=#54527F lockedShadow=#3D3B66 normalLine=#0A3F90 normalShadow=#082C6B \
      hardLine=#8A2C06 hardShadow=#661E04 superHardLine=#470F8C superHardShadow=#320A66
  LvBtn  + Image picture=map/button_normal touchable=no
  LvText  at=0,7 size=74,52  + Text style=count size=38 shrink=0.55 wrap=no
  LvStar  at=0,-42 size=108,44
    Left  at=-34,4 size=40,40 angle=14  + Image picture=icons/star touchable=no
    Middle  at=0,-4 size=46,46  + Image picture=icons/star touchable=no
    Right  at=34,4 size=40,40 angle=-14  + Image picture=icons/star touchable=no
  Coin  at=40,-32 size=56,56  + Image picture=icons/coins touchable=no  + ClipPlayer clips=levelflow/wobble
