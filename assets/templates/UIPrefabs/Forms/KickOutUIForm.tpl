KickOutUIForm  anchor=stretch  + Canvas  + KickOutUIForm kind=Fixed
  Outside  anchor=stretch  + Image color=#00000000  + Button pressScale=1
  _Dialoguebg : social/Bubble  size=640,150  + SpeechBubble above=-100,200 tailBelow=_DialogueT tailAbove=_DialogueD
    Up  name=_DialogueT
    Down  name=_DialogueD
    Choices  at=0,6 size=580,64  + Row spacing=16
      _AddBtn : kit/SmallButton  size=280,64
        Face  + Image picture=kit/button_blue_64
        Label  + Text size=30 outline=#0A3F90  + Lauguage id=3901
      _RemoveBtn : kit/SmallButton  size=280,64
        Face  + Image picture=kit/button_blue_64
        Label  + Text size=30 outline=#0A3F90  + Lauguage id=3921
      _LevelBtn : kit/SmallButton  size=280,64
        Face  + Image picture=kit/button_red_64
        Label  + Text size=30 outline=#7D0630  + Lauguage id=865
