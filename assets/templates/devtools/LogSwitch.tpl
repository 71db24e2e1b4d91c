LogSwitch  size=160,64  + Toggle isOn reach=0,64
  Off  at=-54,0 scale=0.75  + Image picture=kit/checkbox_off
  On  at=-54,0 scale=0.75  + Image picture=kit/checkbox_on
  Caption  anchor=right pivot=right size=106,48  + Text size=24 shrink=0.8 align=left wrap=no
