ThirdOrderActivityUIForm  anchor=stretch  + Canvas  + ThirdOrderActivityUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  + Column fit spacing=22 padding=0,20,0,84
    Head/Title  + Lauguage id=10610
    Head/Close  name=_Close
    Heading : kit/Heading  + Lauguage id=10612
    Stages  size=552,250  + Row spacing=10
      One : rewards/ladder/Stage
        Stand
          Jar : rewards/ladder/Jar1
      Two : rewards/ladder/Stage
        Stand
          Jar : rewards/ladder/Jar2
        Wins/Number  + Text text=2
      Three : rewards/ladder/Stage
        Stand
          Jar : rewards/ladder/Jar
        Wins/Number  + Text text=3
    Rules : kit/Paragraph  size=540,124  + Text size=30  + Lauguage id=10611
    _Play : kit/LargeButton
      Label  + Lauguage id=9206
