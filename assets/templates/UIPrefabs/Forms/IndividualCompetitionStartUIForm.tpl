IndividualCompetitionStartUIForm  anchor=stretch  + Canvas
  + IndividualCompetitionStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=10404
    Scene  + Image picture=competitions/scene_crown
    Rules  + Lauguage id=10405
