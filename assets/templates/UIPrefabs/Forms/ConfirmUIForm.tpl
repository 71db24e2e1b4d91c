ConfirmUIForm  anchor=stretch  + Canvas  + ConfirmUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-30  + Column fit spacing=20 padding=0,20,0,84
    Head/Baker  active=yes  + Image picture=baker/peek_worried
    Head/Close  active=no
    _Info : kit/Paragraph
    _GreenButton : kit/GreenButton
    _RedButton : kit/RedButton
    _BlueButton : kit/BlueButton
