# The tail's outline lies under the bubble and its paper above, so that the two join wherever they meet.
Bubble  anchor=stretch  + Canvas
  _Btn  anchor=stretch  + Image color=#00000000
  _dialogue  size=0,0
    Line  + Image picture=rewards/tail_line touchable=no
    Paper  size=64,64  + Canvas order=1
      Fill  + Image picture=rewards/tail_paper touchable=no
  _dialoguebg2  size=200,100  + Image picture=rewards/bubble touchable=no  + Column padding=18,16,18,14
    _Text  size=420,40  + Text style=heading size=30 fit=height
