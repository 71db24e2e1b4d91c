CompetitionStartUIForm  anchor=stretch  + Canvas  + CompetitionStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_gold
    Head/Title  + Text outline=#8F4708  + Lauguage id=10402
    Scene  + Image picture=competitions/scene_trophy
    Rules  + Lauguage id=10403
    _play  name=_Play
