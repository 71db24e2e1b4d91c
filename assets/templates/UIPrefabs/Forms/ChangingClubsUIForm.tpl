ChangingClubsUIForm  anchor=stretch  + Canvas  + ChangingClubsUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=20 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  + Text outline=#0E5428  + Lauguage id=10235
    Head/Close  name=_Close
    Teams : kit/Inset  size=540,230
      _TeamImage1  at=-140,24 size=148,148  + Image picture=badges/Item1 touchable=no
      _TeamName1  at=-140,-78 size=240,40  + Text style=counter shrink=0.7 wrap=no
      Arrow  at=0,24 size=88,88  + Image picture=icons/arrow_right touchable=no
      _TeamImage2  at=140,24 size=148,148  + Image picture=badges/Item1 touchable=no
      _TeamName2  at=140,-78 size=240,40  + Text style=counter shrink=0.7 wrap=no
    Question : kit/Paragraph  size=520,96  + Lauguage id=10236
    Warning : social/Warning
    Answers  size=540,88  + Row spacing=28
      _No : kit/RedButton  size=240,88
        Label  + Lauguage id=868
      _Yes : kit/GreenButton  size=240,88
        Label  + Lauguage id=867
