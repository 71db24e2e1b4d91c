PassCheckEndUIForm  anchor=stretch  + Canvas  + PassCheckEndUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=20 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_gold
    Head/Title  + Text outline=#8F4708  + Lauguage id=10636
    Head/Close  name=m_Close
    Scene  size=540,300  + Image picture=rewards/scene_purple touchable=no
      Baker  at=-130,-4 size=216,252  + Image picture=baker/figure touchable=no
      Pass  at=110,-10  + Image picture=shop/pass touchable=no
    Gifts : kit/Paragraph  size=540,88  + Text size=30  + Lauguage id=10637
    Nothing : kit/Paragraph  size=540,88 active=no  + Text size=30  + Lauguage id=10647
    m_Activate : kit/LargeButton
      Label  + Lauguage id=9206
