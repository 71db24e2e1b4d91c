TeamConfirmUIForm  anchor=stretch  + Canvas  + TeamConfirmUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-30  + Column fit spacing=20 padding=0,20,0,84
    Head/Baker  active=yes  + Image picture=baker/peek_sad
    Head/Close  active=no
    _Info : kit/Paragraph  size=520,100
    Warning : social/Warning
    Gap  size=0,0
    _GreenButton : kit/GreenButton
    _RedButton : kit/RedButton
    _BlueButton : kit/BlueButton
