RacingStartUIForm  anchor=stretch  + Canvas  + RacingStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=10244
    Scene  + Image picture=teams/race_card
    Rules  + Lauguage id=10245
    _play  size=480,128
      Label  name=_playText  + Text size=58
