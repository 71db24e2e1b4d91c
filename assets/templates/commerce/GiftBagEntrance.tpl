SpecialGiftBagEntrance : events/Entrance  + SpecialGiftBagEntrance
  _Entrance
    _Bg  + Image picture=kit/tile_pink
    # One picture for each pack, in the order of their numbers.
    Icon  name=_SkinEnum  + Image color=#FFFFFF00
      Weekly  size=88,74  + Image picture=shop/weekly touchable=no
      Holiday  size=88,74  + Image picture=shop/holiday touchable=no
      Three  size=88,74  + Image picture=shop/three touchable=no
