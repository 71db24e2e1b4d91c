MyChatBoxItem : UIPrefabs/UIMain/TeamItem/OtherChatBoxItem  + Column align=right
  _Bubble2  + Image picture=teams/bubble_own
    Tail  at=556,-52
      Picture  at=2,0  + Image picture=teams/tail_own
    _NameText  + Text outline=#0E5428
    _ContentText  + Text color=#17421F
    _TimeText  + Text color=#3C7A2C
