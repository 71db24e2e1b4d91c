PropSlots  size=530,216  + PropSlots
  _SelectBoosters : kit/Heading  anchor=top at=0,-22  + Lauguage id=103
  Bomb : levelflow/PropSlot  at=-172,-24  + LevelFrontProp kind=BOMB unlimited=UNLIMITEDBOMB
  Cube : levelflow/PropSlot  at=0,-24  + LevelFrontProp kind=CUBE unlimited=UNLIMITEDCUBE
    Body/Icon  + Image picture=icons/ball
  Planes : levelflow/PropSlot  at=172,-24  + LevelFrontProp kind=PLANES unlimited=UNLIMITEDPLANES
    Body/Icon  + Image picture=icons/bees
