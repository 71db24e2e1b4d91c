LeaderboardItem : social/FigureRow  + LeaderboardItem myScore=#FFFFFF otherScore=#FFFFFF
  _EntranceAnimation
    _RankTxt  + Text outline=#2E055A
    _trophy : social/Trophies  anchor=right at=-184,3
