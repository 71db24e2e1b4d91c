PrivacyPolicyUIForm  anchor=stretch  + Canvas  + PrivacyPolicyUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-20  + Column fit spacing=8 padding=0,20,0,84
    Head/Title  + Lauguage id=11007
    Head/Close  active=no
    Scene  size=540,320
      Baker  at=-164,-4 size=252,294  + Image picture=baker/figure_pointing touchable=no
      Greeting : kit/Paragraph  at=112,84 size=310,92  + Text size=34 color=#5B2434  + Lauguage id=11008
      Request : kit/Paragraph  at=112,-56 size=310,160  + Text size=28  + Lauguage id=11009
    _TermsOfService : videos/Link
      Label  + Lauguage id=9415
    _PrivacyPolicy : videos/Link
      Label  + Lauguage id=9416
    Gap  size=10,10
    _Accept : kit/LargeButton  size=440,128
      Label  + Text size=60  + Lauguage id=11010
