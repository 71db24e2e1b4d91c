LeaderboardTeamItem : social/FigureRow  + LeaderboardTeamItem myScore=#FFFFFF otherScore=#FFFFFF
  _EntranceAnimation
    _RankTxt  + Text outline=#2E055A
    Plate  at=-88,3 size=140,78
      _Level  + Lauguage id=10217
