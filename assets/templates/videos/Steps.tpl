# A bar of five steps, with room for a prize at its right end.
Steps  size=540,100
  Track : kit/Bar  at=-66,0 size=420,36
  _scheduleNum  at=-66,0
    Step1 : videos/Step  at=-123,0
      Number  + Text text=1
    Step2 : videos/Step  at=-41,0
      Number  + Text text=2
    Step3 : videos/Step  at=41,0
      Number  + Text text=3
    Step4 : videos/Step  at=123,0
      Number  + Text text=4
    Step5 : videos/Step  at=205,0
      Number  + Text text=5
