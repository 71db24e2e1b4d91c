CompetitionUIForm : events/RankingPage  + CompetitionUIForm kind=Fixed
  + CoversHome
  Wallpaper  + Image picture=kit/wallpaper_cream
  Head/Awning  + Image picture=kit/awning_gold
  Head/Title  + Text outline=#8F4708  + Lauguage id=10402
  Head/Info  name=_Explicit
  Head/Banner  + Image picture=kit/row_gold
    Cup  at=-256,6 size=128,128  + Image picture=icons/trophy touchable=no
    Rules : kit/Paragraph  at=66,4 size=500,112  + Text size=28  + Lauguage id=10403
    _Receive : kit/GreenButton  at=66,4 size=400,88
      Label  + Lauguage id=1902
  List/Pinned
    Own : UIPrefabs/UIPopUps/Competition/CompetitionItem  anchor=bottom pivot=bottom
