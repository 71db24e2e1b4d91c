DoublingIndividualCompetitionUIForm : events/crown/Ranking
  + CoversHome
  + DoublingIndividualCompetitionUIForm kind=Fixed row=DoublingIndividualCompetitionItem
  Wallpaper  + Image picture=kit/wallpaper_purple
  Head/Awning  + Image picture=kit/awning_super
  Head/Title  + Text outline=#470F8C  + Lauguage id=10406
  Head/Banner/_BG1  + Image picture=kit/row_pink
    _DoublingIndividualSchedule : events/crown/Schedule  at=0,2 scale=1.05
  List/Pinned
    Own : UIPrefabs/UIPopUps/DoublingIndividualCompetition/DoublingIndividualCompetitionItem  anchor=bottom pivot=bottom
