InputField  size=480,80  + Image picture=kit/input  + InputField limit=24
  Placeholder  anchor=stretch size=-48,-12  + Text style=heading color=#9A5A2AC0 wrap=no  + Lauguage
  Text  anchor=stretch size=-48,-12  + Text style=counter size=34 wrap=no
