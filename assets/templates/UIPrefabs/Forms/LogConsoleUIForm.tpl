LogConsoleUIForm  anchor=stretch  + Canvas
  + LogConsoleUIForm kind=Fixed info=#F1F0FA warning=#FFC636 error=#FF7A78 spacing=6
  Paper  anchor=stretch  + Image color=#2A1244
  Lines  anchor=stretch at=0,-14 size=-32,-260  + Scroller
    Content  anchor=stretchBottom pivot=bottom size=0,0
  Head  anchor=stretchTop pivot=top size=0,132  + Image color=#470F8C
    Title  at=0,-20 size=460,70  + Text text="Log console" style=title size=52 outline=#2A1244 wrap=no
    Close : kit/CloseButton  anchor=right at=-58,-20
  Foot  anchor=stretchBottom pivot=bottom size=0,104  + Image color=#470F8C  + Row spacing=12
    Info : devtools/LogSwitch
      Caption  + Text text=Info color=#F1F0FA
    Warning : devtools/LogSwitch
      Caption  + Text text=Warning color=#FFC636
    Error : devtools/LogSwitch
      Caption  + Text text=Error color=#FF7A78
    Clear : devtools/Button  size=160,64
      Caption  + Text text=Clear
