GlobalLoadingUIForm  anchor=stretch  + Canvas  + Image color=#00000000  + GlobalLoadingUIForm kind=Fixed
  Sign  anchor=stretch  + ClipPlayer clips=kit/waiting
    Shade  anchor=stretch  + Image color=#2A124490
    Plate  size=260,270  + Image picture=kit/panel_small
      Spinner  at=0,34 size=104,104  + Image picture=kit/spinner
      Label  at=0,-50 size=170,40  + Text style=heading size=28 shrink=0.7 wrap=no  + Lauguage id=1701
      Cross  at=112,118 size=80,80 active=no  + Image picture=kit/close
