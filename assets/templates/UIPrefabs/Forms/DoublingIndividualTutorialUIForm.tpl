DoublingIndividualTutorialUIForm  anchor=stretch  + Canvas
  + DoublingIndividualTutorialUIForm kind=PopUp backdrop=Translucence
  Window : events/Explanation
    Head/Awning  + Image picture=kit/awning_super
    Head/Title  + Text outline=#470F8C
    First/Picture
      Crown  size=128,128  + Image picture=icons/crown touchable=no
    First/Words  + Lauguage id=10422
    Second  size=540,240
      Picture  at=0,48
        _DoublingIndividualSchedule : events/crown/Schedule  scale=0.94
      Words  at=0,-62 size=500,90  + Text align=centre  + Lauguage id=10423
    Third/Picture
      Gift  size=128,128  + Image picture=icons/gift2 touchable=no
    Third/Words  + Lauguage id=10424
    _Btn : kit/GreenButton
      Label  + Lauguage id=223
