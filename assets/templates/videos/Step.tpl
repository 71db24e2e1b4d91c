# One of the five biscuits on a bar.
Step  size=76,76  + Image picture=videos/biscuit touchable=no
  Icing  size=76,76 active=no  + Image picture=videos/biscuit_icing touchable=no
  Number  at=0,2 size=56,48  + Text style=count size=36 outline=#183884 wrap=no
