TeamInfoUIForm  anchor=stretch  + Canvas
  + TeamInfoUIForm kind=PopUp backdrop=Translucence opening=Not entranceTime=0.35 entranceWait=0.05 springback=-24
  _TeamInfoWindow : kit/Window  anchor=stretchY at=0,-28 size=704,-76  + ClearOfNotch
    Head/Awning  size=732,164  + Image picture=kit/awning_green
    Head/Title  name=_TeamName size=520,84  + Text size=56 outline=#0E5428
    Head/Close  name=_Close at=310,74
    _Logo  anchor=top at=-218,-240 size=160,160  + Image picture=badges/Item1 touchable=no
    About : kit/Inset  anchor=top at=88,-240 size=420,140
      _Description  anchor=stretch size=-32,-16  + Text style=body shrink=0.7
    Figures  anchor=top at=0,-396 size=612,128  + Row spacing=5
      Score : social/Figure
        Icon  + Image picture=icons/star
        Value  name=_TeamScore
        Caption  + Lauguage id=10217
      Helps : social/Figure
        Icon  + Image picture=icons/life
        Value  name=_WeeklyHelps
        Caption  + Lauguage id=10218
      Level : social/Figure
        Icon  + Image picture=icons/flag
        Value  name=_RequiredLevel
        Caption  + Lauguage id=10210
      Type : social/Figure
        Icon  + Image picture=icons/key
        Value  name=_TeamType  + Lauguage
        Caption  + Lauguage id=10211
      Members : social/Figure
        Icon  + Image picture=icons/team
        Value  name=_Members
        Caption  + Lauguage id=10219
    _Content : events/RankingList  anchor=stretchY at=0,-146 size=612,-644
    Buttons  anchor=bottom at=0,116 size=612,88  + Row spacing=24
      _Join : kit/GreenButton
        Label  + Lauguage id=10215
      _Edit : kit/BlueButton  size=280,88
        Label  + Lauguage id=10214
      _Leave : kit/RedButton  size=280,88
        Label  + Lauguage id=10216
