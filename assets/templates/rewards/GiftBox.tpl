# Its skins are "pink", "zi", "red", "blue" and "green".
GiftBox  size=0,0  + Skeleton clips=rewards/box skin=pink
  Shadow  at=6,-158 size=420,90  + Image picture=kit/glow color=#0D0420C0 touchable=no
  Figure  at=0,-160 size=0,0
    Body  at=0,-14 pivot=bottom  + Image picture=rewards/box_body_pink touchable=no
    Shine  at=0,220 size=400,240 active=no  + Image picture=kit/glow color=#FFF3A0 touchable=no
    Lid  at=0,152 pivot=bottom  + Image picture=rewards/box_lid_pink touchable=no
