# Lies in the middle of an entrance of the right column, which names the `picture` that flies.
IconFlight  size=0,0  + PassCheckIconAni picture=icons/ticket flySpeed=3.3
  flyItem  at=-130,-10
  orgincFlyPos  at=-130,-10
  middlePos  at=-70,70
  tar  at=0,8
  colloectEff : UIPrefabs/UIReward/Arrival  at=0,8 active=no
    Flash  + Particles delay=0.2
    Stars  + Particles delay=0.2
  countIcon  at=-130,44 size=120,52  + Text style=count size=42 outline=#0E5428 wrap=no  + ClipPlayer clips=rewards/icon_flight
  doubleIcon  at=-130,-10 size=0,0  + ClipPlayer clips=rewards/icon_flight
    Badge  size=56,56 active=no  + Image picture=icons/double touchable=no
