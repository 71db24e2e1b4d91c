PassCheckStartUIForm  anchor=stretch  + Canvas  + PassCheckStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_gold
    Head/Title  + Text outline=#8F4708  + Lauguage id=1620
    Scene  + Image picture=rewards/scene_purple
      Baker  at=-160,-4 size=216,252  + Image picture=baker/figure_cheering touchable=no
      Ticket  at=30,20 size=200,200  + Image picture=icons/ticket touchable=no  + ClipPlayer clips=levelflow/wobble
      Chest  at=180,-58 size=140,140  + Image picture=icons/chest7_open touchable=no
    Rules  + Lauguage id=10635
    _play/Label  + Text size=58  + Lauguage id=10630
