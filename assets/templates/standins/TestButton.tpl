TestButton  size=520,104  + Image color=#4C5573  + Button
  Label  anchor=stretch  + Text size=40 wrap=no
