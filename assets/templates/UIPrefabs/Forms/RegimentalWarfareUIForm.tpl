RegimentalWarfareUIForm : social/EventScreen  + RegimentalWarfareUIForm kind=PopUp backdrop=Pentrate opening=Not \
    entranceTime=0.35 entranceWait=0.05 springback=-24
  + CoversHome  + FadeIn seconds=0
  Wallpaper  + Image picture=kit/wallpaper_cream color=#FFC48A
  Sky  + Image color=#FF9A4A
  Top
    Scene  name=_BG1  + Image picture=teams/war_scene
      Left  + Image picture=teams/war_side
      Left/Further  + Image picture=teams/war_side
      Right  + Image picture=teams/war_side
      Right/Further  + Image picture=teams/war_side
    Result  name=_BG2 size=3600,400  + Image color=#FF9A4A touchable=no  + RectMask
      Light  at=0,-120 size=900,620  + Image picture=kit/glow color=#FFE9BE touchable=no
      Podium  at=-184,-112 size=320,160  + Image picture=teams/podium touchable=no
        _Ranking  at=0,-18 size=150,90  + Text style=number outline=#8F4708 shrink=0.6 wrap=no  + Lauguage unableSetHeight
        Baker  at=0,112 size=130,152  + Image picture=baker/figure_cheering keepAspect touchable=no
      Prize  at=190,-70 size=0,0
        Rays  size=400,400  + Image picture=kit/rays color=#FFFFFFD0 touchable=no  + ClipPlayer clips=home/shine
        _Rewards : UIPrefabs/UIPopUps/CollectActivity/CollectRewardItem  scale=1.7
      _NoRewards  at=190,-80 size=260,130  + Text style=count size=38 outline=#8A2C06 shrink=0.6  + Lauguage id=10251
    Title  + Text outline=#8A2C06  + Lauguage id=10246
    Timer : events/Timer  at=0,80 size=210,56
  Body
    _TeamRanking : social/Tab  anchor=top at=-146,-52
      Label  + Lauguage id=10239
    _PersonalRanking : social/Tab  anchor=top at=146,-52
      Label  + Lauguage id=10250
    Rail  anchor=top at=0,-96 size=700,26  + Image picture=kit/bar_orange touchable=no
    Ranking : events/RankingList  anchor=stretch at=0,-54 size=0,-108  + FadeIn seconds=0.16 from=24,0
      # The rows slide in from beyond the edge of a wide screen, too.
      _ScrollView  size=2000,0
      _ScrollView/_SlideList  size=-2000,0
    _Loading : social/Spinner
  _PlayBG  anchor=stretchBottom pivot=bottom at=0,-30 size=60,200  + Image picture=kit/card_orange
    _Play : kit/LargeButton  at=0,14  + ClipPlayer clips=levelflow/breathe
      Label  + Text size=58  + Lauguage id=165
