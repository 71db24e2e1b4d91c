CollectUIForm  anchor=stretch  + Canvas  + CollectUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-10  + Column fit spacing=14 padding=0,20,0,72
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  name=_failTitle  + Text outline=#0E5428
    Head/Close  name=_Close
    Status  size=540,84
      Bar : rewards/collect/Bar  at=-36,0
      _detailed  at=236,0 size=60,60  + Image picture=kit/info  + Button
    Bed : kit/Inset  size=552,672
      List  size=540,660  + Scroller content=_SlideList
        _SlideList  anchor=stretchBottom  + SlideList item=rewards/collect/Stage direction=Up
    _ClockText : events/Timer
