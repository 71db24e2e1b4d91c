# Above all forms, whose camera climbs with each pop-up, and below the stand-ins' test sheet.
SceneTools  + Camera order=900000 layers=TestTools  + LogConsole
  Page  + Canvas
    LogButton  anchor=top at=0,-22 size=116,40  + Image picture=kit/plate_dark sliceScale=0.6  + Button
      Label  at=-22,1 size=56,32  + Text text=Log size=22 wrap=no
      Errors  at=32,0 size=40,32
        Alarm  anchor=stretch  + Image picture=kit/badge_red sliceScale=0.6 touchable=no
        Count  anchor=stretch at=0,1 size=-6,0  + Text size=20 shrink=0.5 wrap=no
