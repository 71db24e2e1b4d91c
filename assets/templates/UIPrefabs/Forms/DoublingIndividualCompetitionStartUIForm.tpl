DoublingIndividualCompetitionStartUIForm  anchor=stretch  + Canvas
  + DoublingIndividualCompetitionStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_super
    Head/Title  + Text outline=#470F8C  + Lauguage id=10406
    Scene  + Image picture=competitions/scene_doubling
    Rules  + Lauguage id=10407
