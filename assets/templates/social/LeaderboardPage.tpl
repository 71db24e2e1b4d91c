LeaderboardPage : home/Page  + LeaderboardUIForm
  Wallpaper  + Image picture=kit/wallpaper_purple
  Header/Title  + Lauguage id=9401
  Body  anchor=stretchY at=0,-4 size=720,-300  + ClearOfNotch
    _Player1 : social/Tab  anchor=top at=-146,-46
      Label  + Lauguage id=10238
    _Teams1 : social/Tab  anchor=top at=146,-46
      Label  + Lauguage id=10239
    _Subtitle  anchor=top pivot=top at=0,-80 size=692,92  + Image picture=kit/row
      _World : social/Scope  at=-120,3
        Label  + Lauguage id=10240
      _Region : social/Scope  at=120,3
        Label  + Lauguage id=10241
    Ranking  anchor=stretchY at=0,-88 size=680,-176  + RankingList  + FadeIn seconds=0.16 from=24,0
      _ScrollView  anchor=stretch  + ScrollRectBase content=_SlideList useDrag=no  + MainUIScrollRectInsideCtrl
        + ScrollView spacing=6 top=8
        _SlideList  anchor=stretchTop pivot=top
      Pinned  anchor=stretchBottom pivot=bottom at=0,-2 size=0,104 active=no
        LeaderboardItem : UIPrefabs/UIMain/LeaderboardItem/LeaderboardItem  anchor=bottom pivot=bottom
        LeaderboardTeamItem : UIPrefabs/UIMain/LeaderboardItem/LeaderboardTeamItem  anchor=bottom pivot=bottom
      _NoNetwork : social/NoList  size=620,520  + Image picture=kit/panel_small touchable=no
