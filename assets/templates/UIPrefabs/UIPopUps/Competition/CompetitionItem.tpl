CompetitionItem : events/RankingRow  + CompetitionItem
  _EntranceAnimation
    Names/_Name  + Text color=#412162
    _GiftBox  at=-202,10 size=68,68
      Amount  at=0,-32 size=96,32  + Text style=label size=24 shrink=0.8 wrap=no
    Plate/Icon  + Image picture=icons/trophy
