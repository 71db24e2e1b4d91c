# The entrances at the map's right edge, from the top.
RightColumn  anchor=topRight pivot=topRight size=124,0  + Column spacing=12 padding=0,40,0,0 fit
  # The season pass
  PassCheckEntrance : rewards/pass/Entrance
  # The win streak
  WinStreakEntrance : rewards/streak/Entrance
  # Competitions
  MagmaEntrance : events/magma/Entrance
  HotAirBalloonEntrance : events/balloon/Entrance
  IndividualCompetitionEntrance : events/crown/Entrance  + IndividualCompetitionEntrance
  DoublingIndividualCompetitionEntrance : events/crown/DoublingEntrance
  # The team's race and war
  RacingEntrance : social/RacingEntrance
  RegimentalWarfareEntrance : social/RegimentalWarfareEntrance
  # The trophy competition
  CompetitionRank  size=96,112  + Button
    Tile  at=0,6 size=112,112  + Image picture=kit/tile_gold touchable=no
    Cup  at=0,20 size=62,62  + Image picture=icons/trophy touchable=no
    CompetitionRankAnimator  at=0,20 size=62,62 active=no  + Image picture=icons/trophy touchable=no
      + ClipPlayer clips=home/rank
    CompetitionRankText  at=0,-14 size=100,26  + Text style=label size=20 shrink=0.6 wrap=no
    Timer  at=0,-41 size=100,30  + Image picture=kit/timer touchable=no
      CompetitionRankClock  anchor=stretch size=-12,-2  + Text style=timer size=20 shrink=0.7 wrap=no
