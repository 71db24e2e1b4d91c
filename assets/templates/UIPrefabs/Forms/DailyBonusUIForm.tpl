DailyBonusUIForm  anchor=stretch  + Canvas  + DailyBonusUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-70  + Column fit spacing=22 padding=0,20,0,76
    Head/Title  + Lauguage id=10600
    Head/Baker  active=yes  + Image picture=baker/peek_happy
    Head/Close  active=no
    FirstDays  size=552,190  + Row spacing=10
      Day1 : rewards/calendar/Day
      Day2 : rewards/calendar/Day
        Open/Wrapper  + Image color=#FFDDB0
        _Candy  + Image picture=rewards/sweet_orange
      Day3 : rewards/calendar/Day
        Open/Wrapper  + Image color=#DDF7A8
        _Candy  + Image picture=rewards/sweet_green
    NextDays  size=552,190  + Row spacing=10
      Day4 : rewards/calendar/Day
        Open/Wrapper  + Image color=#C4F0FF
        _Candy  + Image picture=rewards/sweet_blue
      Day5 : rewards/calendar/Day
        Open/Wrapper  + Image color=#F0D4FF
        _Candy  + Image picture=rewards/sweet_purple
      Day6 : rewards/calendar/Day
        Open/Wrapper  + Image color=#FFD2E4
        _Candy  + Image picture=rewards/sweet_pink
    Day7 : rewards/calendar/Day  size=548,210
      Tray  + Image picture=kit/slot_gold
      Open  scale=1.15
        Wrapper  size=330,124  + Image color=#FFE27A
        _ItemImage  + Row spacing=22
      _Candy  size=230,164  + Image picture=rewards/sweet_gold
      Label  + Image picture=kit/label_orange
        Day  + Text outline=#8A2C06
    Next  size=540,60
      Words : kit/Heading  at=-118,0 size=290,44  + Text align=right size=30  + Lauguage id=10602
      Clock  at=166,0 size=200,60  + Image picture=kit/counter touchable=no
        Icon  anchor=left at=6,0 size=68,68  + Image picture=icons/clock touchable=no
        _text  anchor=stretch at=16,1 size=-64,-14  + Text style=counter size=30 shrink=0.7 wrap=no
    Ends : kit/Paragraph  size=540,36  + Text size=27  + Lauguage id=10603
