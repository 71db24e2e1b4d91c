RegimentalWarfareStartUIForm  anchor=stretch  + Canvas  + RegimentalWarfareStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_orange
    Head/Title  + Text outline=#8A2C06  + Lauguage id=10246
    Scene  + Image picture=teams/war_card
    Rules  + Lauguage id=10247
    _play  size=480,128
      Label  name=_playText  + Text size=58
