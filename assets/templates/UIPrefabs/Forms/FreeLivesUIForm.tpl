FreeLivesUIForm  anchor=stretch  + Canvas  + FreeLivesUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-40 size=660,740
    Head/Title  + Lauguage id=10228
    Head/Close  name=_Close
    Head/Baker  active=yes  + Image picture=baker/peek_happy
    Givers  anchor=stretch at=0,-56 size=-104,-232  + Scroller content=_Content
      _Content  anchor=stretchTop  + SlideItemBase item=FreeLivesItem spacing=6 margin=0
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    Lives : levelflow/LifeCounter  anchor=top at=0,-84 size=256,64
      Add  active=no
