FailUIForm  anchor=stretch  + Canvas  + FailUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-50  + Column fit spacing=12 padding=0,20,0,84
    Head/Title  name=_TileText  + Lauguage id=1811
    Head/Close  name=_Close
    Scene  size=540,236
      Glow  at=0,-8 size=520,260  + Image picture=kit/glow color=#FFD95A90 touchable=no
      Baker  at=-124,-10 size=194,209  + Image picture=baker/bust_worried touchable=no
      _Image  at=112,-10 size=252,210  + Image picture=Texture/FreeAdvertising/ad touchable=no
      Sign  at=196,-72 size=80,80  + Image picture=icons/warning touchable=no  + ClipPlayer clips=levelflow/wobble
    _Text : kit/Paragraph  size=520,116  + Lauguage id=1812
    _TryAgain : kit/GreenButton  size=340,88
      Label  name=_BtnText  + Lauguage id=18113
