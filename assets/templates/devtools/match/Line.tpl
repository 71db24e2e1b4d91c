Line  size=530,64
  Caption : devtools/Caption  size=220,64  + Text size=27
