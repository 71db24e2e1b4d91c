Schedule  size=540,124  + DoublingIndividualSchedule
  Track  size=440,36  + Image picture=kit/bar_track touchable=no
  Step1 : events/crown/Step  at=-212,0
  Step2 : events/crown/Step  at=-106,0
  Step3 : events/crown/Step  at=0,0
  Step4 : events/crown/Step  at=106,0
  Step5 : events/crown/Step  at=212,0
