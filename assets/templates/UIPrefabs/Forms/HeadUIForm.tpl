HeadUIForm  anchor=stretch  + Canvas  + HeadUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-20 size=660,1080
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=10233
    Head/Close  name=_Close
    _Btn : kit/GreenButton  anchor=bottom at=0,124
      Label  + Lauguage id=10213
    Choices  anchor=stretch at=0,10 size=-96,-356  + Scroller content=_Content
      _Content  anchor=stretchTop pivot=top size=0,1104
        head1 : social/HeadChoice  anchor=top at=-204,-76
        head2 : social/HeadChoice  anchor=top at=-68,-76
        head3 : social/HeadChoice  anchor=top at=68,-76
        head4 : social/HeadChoice  anchor=top at=204,-76
        head5 : social/HeadChoice  anchor=top at=-204,-212
        head6 : social/HeadChoice  anchor=top at=-68,-212
        head7 : social/HeadChoice  anchor=top at=68,-212
        head8 : social/HeadChoice  anchor=top at=204,-212
        head9 : social/HeadChoice  anchor=top at=-204,-348
        head10 : social/HeadChoice  anchor=top at=-68,-348
        head11 : social/HeadChoice  anchor=top at=68,-348
        head12 : social/HeadChoice  anchor=top at=204,-348
        head13 : social/HeadChoice  anchor=top at=-204,-484
        head14 : social/HeadChoice  anchor=top at=-68,-484
        head15 : social/HeadChoice  anchor=top at=68,-484
        head16 : social/HeadChoice  anchor=top at=204,-484
        head17 : social/HeadChoice  anchor=top at=-204,-620
        head18 : social/HeadChoice  anchor=top at=-68,-620
        head19 : social/HeadChoice  anchor=top at=68,-620
        head20 : social/HeadChoice  anchor=top at=204,-620
        head21 : social/HeadChoice  anchor=top at=-204,-756
        head22 : social/HeadChoice  anchor=top at=-68,-756
        head23 : social/HeadChoice  anchor=top at=68,-756
        head24 : social/HeadChoice  anchor=top at=204,-756
        head25 : social/HeadChoice  anchor=top at=-204,-892
        head26 : social/HeadChoice  anchor=top at=-68,-892
        head27 : social/HeadChoice  anchor=top at=68,-892
        head28 : social/HeadChoice  anchor=top at=204,-892
        head29 : social/HeadChoice  anchor=top at=-204,-1028
        head30 : social/HeadChoice  anchor=top at=-68,-1028
