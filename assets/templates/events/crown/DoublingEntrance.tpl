DoublingEntrance : events/crown/Entrance  + DoublingIndividualCompetitionEntrance  + ClipPlayer clips=events/multiplier
  _Entrance
    _Bg  + Image picture=kit/tile_purple
    Multiplier  at=-34,42 size=46,46
      _DoublingEffect  size=84,84 active=no  + Image picture=kit/rays color=#FFF3A0 touchable=no
        + ClipPlayer clips=levelflow/rays
      Biscuit  size=48,48  + Image picture=competitions/step_gold touchable=no
      _DoublingText  at=0,1 size=44,30  + Text style=label size=21 outline=#8F4708 shrink=0.8 wrap=no
