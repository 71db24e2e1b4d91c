# An event's invitation. Give `Head/Title` and `Rules` their ids and `Scene` its picture.
StartWindow : kit/Window  + Column fit spacing=18 padding=0,20,0,84
  Head/Close  name=_Close
  Scene  size=540,300  + Image picture=kit/plate_inset touchable=no
  Rules : kit/Paragraph  size=540,88  + Text size=30
  Timer : events/Timer
  _play : kit/LargeButton
    Label  + Lauguage id=10400
