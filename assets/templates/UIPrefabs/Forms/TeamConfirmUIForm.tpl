TeamConfirmUIForm  anchor=stretch  + Canvas  + TeamConfirmUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-30  + Column fit spacing=20 padding=0,20,0,84
    Head/Baker  active=yes  + Image picture=baker/peek_sad
    Head/Close  active=no
    _Info : kit/Paragraph  size=520,100
    Warning : kit/Inset  size=530,130
      Sign  anchor=left at=66,2 size=88,88  + Image picture=icons/warning touchable=no
      _Prompt : kit/Paragraph  at=56,0 size=380,108  + Text size=29 color=#BE0B3B align=left
    Gap  size=0,0
    _GreenButton : kit/GreenButton
    _RedButton : kit/RedButton
    _BlueButton : kit/BlueButton
