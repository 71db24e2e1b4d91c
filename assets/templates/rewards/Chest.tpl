# Its skins are "star", "Gold", "silver" and "copper".
Chest  size=0,0  + Skeleton clips=rewards/chest skin=star
  Shadow  at=6,-158 size=440,90  + Image picture=kit/glow color=#0D0420C0 touchable=no
  Figure  at=0,-160 size=0,0
    OpenLid  at=0,150 pivot=bottom active=no  + Image picture=rewards/chest_inside_star touchable=no
    Shine  at=0,180 size=420,300 active=no  + Image picture=kit/glow color=#FFF3A0 touchable=no
    Lid  at=0,140 pivot=bottom  + Image picture=rewards/chest_lid_star touchable=no
    Body  at=0,-16 pivot=bottom  + Image picture=rewards/chest_body_star touchable=no
