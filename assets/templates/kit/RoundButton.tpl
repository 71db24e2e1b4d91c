# Give the icon one of the white signs.
RoundButton  size=96,96  + Image picture=kit/round_blue  + Button
  Icon  at=0,6 size=56,56  + Image picture=icons/gear keepAspect
