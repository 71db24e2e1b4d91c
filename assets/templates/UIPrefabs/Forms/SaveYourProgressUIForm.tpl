SaveYourProgressUIForm  anchor=stretch  + Canvas  + SaveYourProgressUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=22 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=10000
    Head/Close  name=_Close
    Scene : kit/Inset  size=540,340
      Glow  at=130,44 size=300,250  + Image picture=kit/glow touchable=no
      Baker  at=-108,-4 size=264,308  + Image picture=baker/figure
      Cloud  at=130,52 size=240,180  + Image picture=icons/save_cloud  + ClipPlayer clips=levelflow/breathe
        Tick  at=76,-52 size=84,84  + Image picture=kit/ticked
    Purpose : kit/Paragraph  size=530,120  + Lauguage id=10001
    Linked : kit/Paragraph  size=530,120  + Lauguage id=263
    Unavailable : kit/Inset  size=540,104
      Sign  at=-212,0 size=68,68  + Image picture=kit/info
      Line : kit/Paragraph  at=42,0 size=410,88  + Text size=28  + Lauguage id=10004
    _AppleLogin : kit/LargeButton  size=540,128
      Label  + Text size=48  + Lauguage id=10002
    _AppleLogout : kit/BlueButton  size=440,88
      Label  + Text size=40  + Lauguage id=10003
    _FBLogin : kit/BlueButton  size=440,88 active=no
    _FBLogout : kit/BlueButton  size=440,88 active=no
