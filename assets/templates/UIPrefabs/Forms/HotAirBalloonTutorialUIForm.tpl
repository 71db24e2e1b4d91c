HotAirBalloonTutorialUIForm  anchor=stretch  + Canvas  + HotAirBalloonTutorialUIForm kind=PopUp backdrop=Translucence
  Window : events/Explanation
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  + Text outline=#0E5428
    First/Picture
      Balloon  at=-24,14 size=98,168  + Image picture=competitions/balloon_purple_1 touchable=no
      Arrow  at=48,10 size=60,60  + Image picture=icons/arrow_up touchable=no
    First/Words  + Lauguage id=10419
    Second/Picture
      Balloon  at=-24,12 size=91,156 angle=12  + Image picture=competitions/balloon_purple_1 touchable=no
      Heart  at=46,-22 size=68,68  + Image picture=icons/life_broken touchable=no
    Second/Words  + Lauguage id=10420
    Third  size=540,240
      Picture  at=0,50
        Track  at=0,-8 size=440,36  + Image picture=kit/bar_track touchable=no
          _Slider  anchor=stretch size=-10,-10  + Image picture=kit/bar_green fill=0 touchable=no
        Gift1  at=-72,0 size=88,88  + Image picture=icons/gift4 touchable=no
        Gift2  at=70,2 size=96,96  + Image picture=icons/gift3 touchable=no
        Gift3  at=204,4 size=104,104  + Image picture=icons/gift2 touchable=no
        Start  at=-210,4 size=84,84  + Image picture=icons/balloon touchable=no
      Words  at=0,-62 size=500,90  + Text align=centre  + Lauguage id=10421
    _Btn : kit/GreenButton
      Label  + Lauguage id=223
