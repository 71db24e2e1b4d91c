PassCheckPurchaseUIForm  anchor=stretch  + Canvas  + PassCheckPurchaseUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-70  + Image picture=kit/panel_gold  + Column fit spacing=8 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_gold
    Head/Title  + Text outline=#8F4708  + Lauguage id=1620
    Head/Baker  active=yes  + Image picture=baker/peek_happy
    Head/Close  name=m_Close
    Gifts : rewards/pass/Line  + Image picture=kit/row_gold
      Icon  + Image picture=icons/chest7_open
      Words  + Lauguage id=10638
    Lives : rewards/pass/Line
      Icon  + Image picture=icons/life
        Eight  at=0,4 size=70,60  + Text text=8 style=badge size=42 wrap=no
      Words  + Lauguage id=10639
    Frame : rewards/pass/Line
      Icon  active=no
      _HeadPortrait : social/Head  anchor=left at=64,3 scale=0.62
      Words  + Lauguage id=10640
    Team : rewards/pass/Line
      Icon  + Image picture=icons/team
        Gift  at=30,-18 size=46,46  + Image picture=icons/gift2 touchable=no
      Words  + Lauguage id=10641
    Bank : rewards/pass/Line
      Icon  + Image picture=icons/piggy_bank
      Words  + Lauguage id=10648
    m_Clock : events/Timer
    Gap  size=10,2
    m_Activate : kit/LargeButton
      Label  name=Price
