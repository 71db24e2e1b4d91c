RacingUIForm : social/EventScreen  + RacingUIForm kind=PopUp backdrop=Pentrate opening=Not \
    entranceTime=0.35 entranceWait=0.05 springback=-24
  + CoversHome  + FadeIn seconds=0
  Sky  + Image color=#4FC3F7
  Top
    Scene  + Image picture=teams/race_scene
      Left  + Image picture=teams/race_side
      Left/Further  + Image picture=teams/race_side
      Right  + Image picture=teams/race_side
      Right/Further  + Image picture=teams/race_side
    Title  + Text outline=#0A3F90  + Lauguage id=10244
    Team  at=-124,74 size=340,56  + Image picture=kit/counter touchable=no
      _TeamImage  anchor=left at=10,2 size=76,76  + Image picture=badges/Item1 touchable=no
      _TeamName  anchor=stretch at=20,1 size=-80,-12  + Text style=counter size=30 shrink=0.7 wrap=no
    Timer : events/Timer  at=240,72 size=204,56
  Body
    Ranking : events/RankingList  anchor=stretch at=0,-118 size=0,-236
      # The rows slide in from beyond the edge of a wide screen, too.
      _ScrollView  size=2000,0
      _ScrollView/_SlideList  size=-2000,0
    _Loading : social/Spinner  at=0,-118
    Progress  anchor=top pivot=top size=692,236  + Image picture=kit/card_blue
      _Slider : kit/Bar  at=-22,-22 size=588,36 scale=1,1.3
        Fill  + Image picture=kit/bar_gold
      Chest1 : social/RacingBox  at=-120,52  + RacingBox kind=Copper closed=icons/chest_copper open=icons/chest_copper_open
      Chest2 : social/RacingBox  at=70,52  + RacingBox kind=Silver closed=icons/chest_silver open=icons/chest_silver_open
      Chest3 : social/RacingBox  at=260,52  + RacingBox kind=Gold closed=icons/chest_gold open=icons/chest_gold_open
      Flag  at=-256,62 size=72,72  + Image picture=icons/flag touchable=no
      _SumItemCount  at=-22,-21 size=300,44  + Text style=count size=32 shrink=0.6 wrap=no
      _Complete  at=-22,-21 size=300,44  + Text style=count size=32 shrink=0.55 wrap=no  + Lauguage id=10248
      _Prompt  at=0,-72 size=620,44  + Text style=label size=26 outline=#0A3F90 shrink=0.7  + Lauguage id=3013 unableSetHeight
  Footer  anchor=stretchBottom pivot=bottom at=0,-30 size=60,200  + Image picture=kit/card_blue
    _Play : kit/LargeButton  at=0,14  + ClipPlayer clips=levelflow/breathe
      Label  + Text size=58  + Lauguage id=165
