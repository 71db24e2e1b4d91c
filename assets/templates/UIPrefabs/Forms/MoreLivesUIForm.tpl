MoreLivesUIForm  anchor=stretch  + Canvas  + MoreLivesUIForm kind=PopUp backdrop=Translucence
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    Coins : levelflow/TopCoins
  Window : kit/Window  at=0,-60  + Column fit spacing=24 padding=0,20,0,84
    Head/Title  + Lauguage id=9200
    Head/Close  name=_Close
    Head/Baker  active=yes
    Stock : kit/Inset  size=530,220
      Lives : levelflow/BigHeart  at=-140,0
        Beat
          _Text  at=0,6 size=120,100  + Text style=number size=88 outline=#7D0630 wrap=no
      Caption : kit/Paragraph  at=112,48 size=270,76  + Text size=30  + Lauguage id=9201
      Clock  at=124,-32 size=220,60  + Image picture=kit/counter
        Icon  anchor=left size=72,72  + Image picture=icons/clock
        _TimeText  anchor=stretch at=14,1 size=-64,-12  + Text style=counter size=38 wrap=no
    _RefillBtn : levelflow/PriceButton
      Label  + Lauguage id=9202
      _RefillText : levelflow/Price
    Others  size=440,88
      _OneLifeBtn : kit/BlueButton  size=440,88
        Label  at=-14,4 size=-250,-16  + Text outline=#3B4891  + Lauguage id=539
        Video  anchor=left at=64,4 size=68,68  + Image picture=icons/video touchable=no
        Life  anchor=right at=-72,4 size=76,76  + Image picture=icons/life touchable=no
          One  at=0,3 size=60,40  + Text text=+1 style=badge size=30 wrap=no
      _FreeBtn : kit/BlueButton  size=440,88
        Label  + Lauguage id=9203
        _TeamFreeLives : kit/Badge  anchor=topRight at=-12,-6
          Count  name=_TeamFreeLivesText
      _PlayeFreeBtn : kit/BlueButton  size=440,88
        Label  at=-40,4 size=-140,-16  + Lauguage id=9203
        Life  anchor=right at=-64,4 size=76,76  + Image picture=icons/life touchable=no
          _PlayTeamFreeLivesText  at=0,3 size=60,40  + Text style=badge size=32 wrap=no
  PassOffer : rewards/pass/LivesOffer  at=0,-556 active=no
