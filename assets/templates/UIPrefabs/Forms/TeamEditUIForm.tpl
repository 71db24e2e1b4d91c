TeamEditUIForm  anchor=stretch  + Canvas  + TeamEditUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=24 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  name=_CreateTeamName  + Text size=56 outline=#0E5428
    Head/Close  name=_Close
    Panel : social/TeamPanel  + TeamPanel description=_CreateDescription
      NameInput  active=no
      DescriptionInput  name=_CreateDescription
    _CreateTeamBtn : kit/LargeButton
      Label  + Text size=58  + Lauguage id=10213
