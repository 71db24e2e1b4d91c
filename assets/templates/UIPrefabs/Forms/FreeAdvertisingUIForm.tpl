FreeAdvertisingUIForm  anchor=stretch  + Canvas  \
    + FreeAdvertisingUIForm kind=PopUp backdrop=Translucence takenOutline=#38811C openOutline=#8B1D38
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    Coins : levelflow/TopCoins
  Window : kit/Window  at=0,-66  + Column fit spacing=10 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  + Text outline=#0E5428  + Lauguage id=11002
    Head/Close  name=_Close
    Scene  size=540,380
      Bed : kit/Inset  at=0,-6 size=540,356
      Glow  at=70,-20 size=420,340  + Image picture=kit/glow color=#FFD95A touchable=no
      Baker  at=-158,-8 size=288,336  + Image picture=baker/figure_pointing touchable=no
      Television  at=128,88 size=204,170  + Image picture=shop/video touchable=no  + ClipPlayer clips=levelflow/float
      Heap  at=120,-70 size=276,230  + Image picture=shop/coins touchable=no
      _TotalCoinText  at=120,-138 size=260,90  + Text style=number size=80 wrap=no
    Line : kit/Paragraph  size=530,84  + Lauguage id=11004
    Steps : videos/Steps
      Track/Fill  name=_Bar
      _scheduleBox  at=226,6 size=108,108  + Button
        Gift  size=108,108  + Image picture=icons/gift1 touchable=no  + ClipPlayer clips=levelflow/wobble
    _Lauguage : kit/Heading  + Text size=36
    _ADBtn : videos/VideoButton  + ClipPlayer clips=levelflow/breathe
