CollectIntroduceUIForm  anchor=stretch  + Canvas  + CollectIntroduceUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  name=_introduceTitle  + Text outline=#0E5428
    Scene  + Image picture=rewards/scene_blue
      Baker  at=-160,-4 size=216,252  + Image picture=baker/figure_cheering touchable=no
      Pieces  at=40,0
        Small  at=-44,84 size=76,76 angle=18  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
        Middle  at=96,74 size=92,92 angle=-16  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
        Large  at=0,-26 size=150,150  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
      Chest  at=186,-62 size=130,130  + Image picture=icons/chest4_open touchable=no
    Rules  name=_introduceDescribe
