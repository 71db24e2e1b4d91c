TestButton  size=520,104  + Image color=#4C5573  + Button
  Label  anchor=stretch size=-48,0  + Text size=40 shrink=0.6 wrap=no
