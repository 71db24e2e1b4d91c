# Three pictures with a line each. Give every `Words` its id and every `Picture` its content.
Explanation : kit/Window  + Column fit spacing=16 padding=0,20,0,84
  Head/Title  + Lauguage id=10428
  Head/Close  active=no
  First : events/ExplanationLine
  Second : events/ExplanationLine
  Third : events/ExplanationLine
