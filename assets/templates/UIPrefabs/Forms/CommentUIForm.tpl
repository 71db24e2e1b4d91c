CommentUIForm  anchor=stretch  + Canvas  + CommentUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-50  + Column fit spacing=20 padding=0,20,0,84
    Head/Title  + Lauguage id=9430
    Head/Close  name=close
    Head/Baker  active=yes  + Image picture=baker/peek_happy
    Stars : kit/Inset  size=540,150  + ClipPlayer clips=home/stars
      Star1  at=-208,-8 size=92,92 angle=14  + Image picture=icons/star
      Star2  at=-108,2 size=100,100 angle=7  + Image picture=icons/star
      Star3  at=0,6 size=116,116  + Image picture=icons/star
      Star4  at=108,2 size=100,100 angle=-7  + Image picture=icons/star
      Star5  at=208,-8 size=92,92 angle=-14  + Image picture=icons/star
    Question : kit/Paragraph  size=520,96  + Lauguage id=9431
    5star : kit/LargeButton  size=480,128  + ClipPlayer clips=levelflow/breathe
      Label  + Text size=60  + Lauguage id=9432
    4star : kit/BlueButton  size=340,88
      Label  + Text size=40  + Lauguage id=9433
