# A ranking's row whose figure stands below a caption, and that can be tapped.
FigureRow : events/RankingRow  + RowTap  + ChatLinkListener
  _EntranceAnimation
    Names/_Name  + Text color=#412264
    Plate  size=116,78
      Icon  active=no
      _Text  at=0,-12 size=-12,-36  + Text style=count size=32 outline=#9B6444
      _Level  at=0,22 size=104,26  + Text style=small size=20 shrink=0.7 wrap=no  + Lauguage id=10220 unableSetHeight
        + OwnColor own=#1E449A other=#925833
