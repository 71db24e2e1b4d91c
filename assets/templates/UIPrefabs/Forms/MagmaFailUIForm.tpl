MagmaFailUIForm  anchor=stretch  + Canvas  + MagmaFailUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_orange
    Head/Title  + Text outline=#8A2C06  + Lauguage id=10410
    Scene  + Image picture=competitions/scene_splash
    Rules  + Lauguage id=10412
    _play  active=no
