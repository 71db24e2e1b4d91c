Step  size=92,92  + ClipPlayer clips=events/step
  + DoublingIndividualItem selected=competitions/step_gold failed=competitions/step_cracked
  _BGImage  + Image picture=competitions/step touchable=no
  _SelectBGImage  active=no  + Image picture=competitions/step_gold touchable=no
  _Text1  at=0,3 size=68,48  + Text style=count size=32 shrink=0.6 wrap=no
  _Text2  at=0,4 size=88,64 active=no  + Text style=count size=46 outline=#8F4708 shrink=0.6 wrap=no
