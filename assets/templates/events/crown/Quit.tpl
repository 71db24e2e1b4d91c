Quit  size=540,270 active=no  + DoublingIndividualQuit
  _DoublingIndividualSchedule : events/crown/Schedule  at=0,46
  Warning : kit/Paragraph  at=0,-68 size=520,88  + Lauguage id=10427
