PassCheckCandyPassUIForm  anchor=stretch  + Canvas  + PassCheckCandyPassUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=16 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_gold
    Head/Title  + Text outline=#8F4708  + Lauguage id=1620
    Head/Close  active=no
    Win : rewards/pass/Line  size=548,154
      Icon  + Image picture=icons/ticket
      Words  size=400,110  + Lauguage id=10642
    Hard : rewards/pass/Line  size=548,118
      Icon  + Image picture=icons/chilli
      Words  size=400,110  + Lauguage id=10644
    Stages : rewards/pass/Line  size=548,118
      Icon  + Image picture=icons/chest4_open
      Words  size=400,110  + Lauguage id=10643
    m_btn : kit/LargeButton
      Label  + Lauguage id=9206
