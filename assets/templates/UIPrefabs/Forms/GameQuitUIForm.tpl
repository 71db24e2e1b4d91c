GameQuitUIForm  anchor=stretch  + Canvas  + GameQuitUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-30  + Column fit spacing=20 padding=0,20,0,84
    Head/Title  + Lauguage id=9001
    Head/Baker  active=yes  + Image picture=baker/peek_sad
    Head/Close  active=no
    Question : kit/Paragraph  + Lauguage id=9002
    _Close : kit/LargeButton  size=480,128
      Label  + Text size=56  + Lauguage id=9004
    _Play : kit/RedButton  size=300,88
      Label  + Lauguage id=9003
