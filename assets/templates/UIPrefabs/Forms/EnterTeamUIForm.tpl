EnterTeamUIForm  anchor=stretch  + Canvas  + EnterTeamUIForm kind=Fixed enlarge=0.1
  Outside  anchor=stretch  + Image color=#00000000
  _Dialoguebg : social/Bubble  + SpeechBubble above=0,200 margin=200 tailBelow=_Dialogue2 tailAbove=_Dialogue
    Up  name=_Dialogue2
    Down  name=_Dialogue
    _Btn : kit/SmallButton  at=0,6 size=264,64
      Label  + Lauguage id=10234
