IndividualCompetitionUIForm : events/crown/Ranking  + IndividualCompetitionUIForm kind=Fixed row=IndividualCompetitionItem
  + CoversHome
  Head/Title  + Text outline=#0A3F90  + Lauguage id=10404
  Head/Banner/_BG1
    Crown  at=-256,8 size=124,124  + Image picture=icons/crown touchable=no
    Rules : kit/Paragraph  at=66,4 size=500,112  + Text size=28 color=#0A3F90  + Lauguage id=10405
  List/Pinned
    Own : UIPrefabs/UIPopUps/IndividualCompetition/IndividualCompetitionItem  anchor=bottom pivot=bottom
