TurntableActivityUIForm  anchor=stretch  + Canvas  + TurntableActivityUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-20 size=660,1170
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=11000
    Head/Close  name=_cloes
    Steps : videos/Steps  at=0,362
      Track/Fill  name=_Schedule
      Opened  at=226,4 size=100,100  + Image picture=icons/chest5_open touchable=no
      _Gift  at=226,4 size=108,108  + Button
        Cover  size=150,150  + Image picture=kit/glow color=#FFD95A touchable=no
        Chest  size=108,108  + Image picture=icons/chest5 touchable=no  + ClipPlayer clips=levelflow/wobble
    Dial : videos/Dial  at=0,-4
    _NextFreeSpinTiem  at=0,-314 size=460,52 active=no  + Image picture=kit/counter touchable=no
      Icon  anchor=left at=12,0 size=60,60  + Image picture=icons/clock touchable=no
      Caption  at=-54,1 size=244,40  + Text style=counter shrink=0.65 wrap=no  + Lauguage id=11001 unableSetHeight
      _NextFreeSpin  at=152,1 size=124,40  + Text style=counter color=#DB2F78 shrink=0.7 wrap=no
    _Spin : kit/LargeButton  at=0,-438 active=no
    _ADSpin : kit/LargeButton  at=0,-438 size=460,128
      Label  name=_ADSpinText  + Text size=62
      _ADSpinImg  anchor=left at=76,8 size=92,92  + Image picture=icons/video touchable=no
      _Point : kit/Badge  anchor=topRight at=-16,-10
        Count  + Text text=! size=34
