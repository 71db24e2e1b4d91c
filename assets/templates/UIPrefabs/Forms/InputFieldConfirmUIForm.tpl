# It stands high, clear of a phone's keyboard.
InputFieldConfirmUIForm  anchor=stretch  + Canvas  + InputFieldConfirmUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,160  + Column fit spacing=20 padding=0,20,0,84
    Head/Close  active=no
    _Info : kit/Paragraph  size=520,110
    InputField : kit/InputField
    Gap  size=0,0
    _GreenButton : kit/GreenButton
    _RedButton : kit/RedButton
    _BlueButton : kit/BlueButton
