LevelButton  anchor=bottomLeft size=108,108  + Button  + ClipPlayer clips=home/level_button
  + MapLevelBtn normal=map/button_normal hard=map/button_hard superHard=map/button_super gold=map/button_gold \
      trophy=map/button_trophy locked=map/button_locked lockedHard=map/button_locked_hard \
      lockedSuperHard=map/button_locked_super lockedGold=map/button_locked_gold \
      lockedLine=#54527F lockedShadow=#3D3B66 normalLine=#0A3F90 normalShadow=#082C6B \
      hardLine=#5C0A6E hardShadow=#430650 superHardLine=#470F8C superHardShadow=#320A66
  Burst  active=no
    Flash  + Particles picture=kit/glow additive number=1 life=0.45,0.45 speed=0,0 size=330,330 growth=0,0.4;0.4,1;1,1.1 \
        gradient=0,#FFF3A0FF;0.4,#FFE07AC0;1,#FFC63600
    Stars  + Particles picture=icons/star number=12 life=0.45,0.7 speed=340,520 size=20,36 radius=40,50 drag=3.5 \
        spin=-240,240 growth=0,1;0.6,1;1,0
  LvBtn  + Image picture=map/button_normal touchable=no
  LvText  at=0,7 size=74,52  + Text style=count size=38 shrink=0.55 wrap=no
  LvStar  at=0,-42 size=108,44
    Left  at=-34,4 size=40,40 angle=14  + Image picture=icons/star touchable=no
    Middle  at=0,-4 size=46,46  + Image picture=icons/star touchable=no
    Right  at=34,4 size=40,40 angle=-14  + Image picture=icons/star touchable=no
  Coin  at=40,-32 size=56,56  + Image picture=icons/coins touchable=no  + ClipPlayer clips=levelflow/wobble
  # The look of a level that was locked a moment ago.
  Closed  active=no  + Image picture=map/button_locked touchable=no
    ClosedText  at=0,7 size=74,52  + Text style=count size=38 shrink=0.55 wrap=no
