OtherChatBoxItem  size=680,0  + ChatBoxItem  + Column fit align=left padding=10,0
  _Bubble2  pivot=topLeft size=560,0  + Image picture=kit/bubble touchable=no  + Column fit padding=0,22,0,28
    Tail  at=4,-52
      Picture  at=-4,0  + Image picture=kit/bubble_tail_left touchable=no
    _NameText : social/Name  size=480,38  + Text size=29 color=#FFFFFF  + NameItem outlined
    _ContentText  size=480,0  + Text style=counter size=28 align=left shrink=1 fit=height
    _TimeText  size=480,24  + Text style=small size=20 align=right wrap=no
