LevelQuitUIForm  anchor=stretch  + Canvas  + LevelQuitUIForm kind=PopUp backdrop=Translucence
  Top  anchor=stretchTop pivot=top size=0,0  + ScreenTopSafeArea
    WinStreakFailTips : rewards/streak/FailTips  anchor=top at=0,-72 active=no
  Window : levelflow/Window  at=0,-76 size=660,780
    Head/Title  + Lauguage id=9212
    Head/Baker  active=yes  + Image picture=baker/peek_sad
    _UI1  at=0,84 size=540,270
      LostLife : levelflow/LostLife  at=0,58 scale=1.1
      Question : kit/Paragraph  at=0,-78 size=520,88  + Lauguage id=9213
    _UI2 : levelflow/LossList  at=0,84  + LevelResurreclCollectTips leastBalloonLevel=2
    _DoublingIndividualQuit : events/crown/Quit  at=0,84 size=540,270
    KeepPlaying : kit/LargeButton  at=0,-128 size=480,128
      Label  + Text size=56  + Lauguage id=9004
    _Play : kit/RedButton  at=0,-262 size=340,88
      Label  + Text size=42  + Lauguage id=9214
