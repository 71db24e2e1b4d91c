HotAirBalloonStartUIForm  anchor=stretch  + Canvas  + HotAirBalloonStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  + Text outline=#0E5428  + Lauguage id=10408
    Scene  + Image picture=competitions/scene_balloon
    Rules  name=_Text
    _play/Label  + Lauguage id=10409
    _GlobalLoading  size=420,128 active=no
      Spinner  size=96,96  + Image picture=kit/spinner touchable=no  + ClipPlayer clips=events/spin
