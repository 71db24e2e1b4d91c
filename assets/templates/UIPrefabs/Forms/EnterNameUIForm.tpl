# It stands high, clear of a phone's keyboard.
EnterNameUIForm  anchor=stretch  + Canvas  + EnterNameUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,140  + Column fit spacing=20 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=10231
    Head/Close  name=_Close
    Portrait  size=540,170
      Avatar : social/Head  scale=1.25
    _InputField : kit/InputField  + InputField limit=0  + InputRules name longest=15
      Placeholder  + Lauguage id=10231
    Hint : kit/Heading  size=520,34  + Text size=26  + Lauguage id=10232
    _Btn : kit/GreenButton
      Label  + Lauguage id=10213
