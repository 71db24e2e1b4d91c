Toggle  size=132,64  + Toggle
  Off  + Image picture=kit/toggle_off
    Knob  at=-34,0  + Image picture=kit/knob
  On  + Image picture=kit/toggle_on
    Knob  at=34,0  + Image picture=kit/knob
