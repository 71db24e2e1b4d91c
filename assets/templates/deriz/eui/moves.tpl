moves  at=0,-14 active=no
  counter  + ClipPlayer clips=deriz/eui/moves
    alarm  size=220,170 active=no  + Image picture=kit/glow color=#FF4560B0 touchable=no
    interactionCount
      normal  size=200,100  + Text style=number size=80 wrap=no  + EliminateFont fontType=Digit
  heartBeat  active=no
    1  size=200,100  + Text style=number size=80 wrap=no  + ClipPlayer clips=deriz/eui/heart_beat
    2  size=200,100  + Text style=number size=80 wrap=no  + ClipPlayer clips=deriz/eui/heart_beat
    3  size=200,100  + Text style=number size=80 wrap=no  + ClipPlayer clips=deriz/eui/heart_beat
