UnlimitedMoreLivesUIForm  anchor=stretch  + Canvas  + UnlimitedMoreLivesUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-50  + Column fit spacing=20 padding=0,20,0,84
    Head/Title  + Lauguage id=9204
    Head/Close  name=_Close
    Head/Baker  active=yes  + Image picture=baker/peek_happy
    _FullLife  size=530,290
      Lives : levelflow/BigHeart  at=0,40
        Beat
          _FullLifeText  at=0,6 size=120,100  + Text style=number size=88 outline=#7D0630 wrap=no
      _Content : kit/Paragraph  at=0,-100 size=520,80  + Lauguage id=412
    _UnlimitedLife  size=530,388
      Lives : levelflow/BigHeart  at=0,94
        Beat/Heart  + Image picture=icons/life_endless
      Clock  at=12,-36 size=240,60  + Image picture=kit/counter
        Icon  anchor=left size=72,72  + Image picture=icons/clock
        _TimeText  anchor=stretch at=14,1 size=-64,-12  + Text style=counter size=38 wrap=no
      Words : kit/Paragraph  at=0,-136 size=520,88  + Lauguage id=9205
    _Continue : kit/LargeButton
      Label  name=_ContinueText  + Lauguage id=9206
  PassOffer : rewards/pass/LivesOffer  at=0,-556 active=no
