SelectBadgeItem  size=540,132  + SelectBadgeItem  + Row spacing=14
  _Item1  size=120,120  + Image picture=badges/Item1  + Button
  _Item2  size=120,120  + Image picture=badges/Item1  + Button
  _Item3  size=120,120  + Image picture=badges/Item1  + Button
  _Item4  size=120,120  + Image picture=badges/Item1  + Button
