Target  size=150,130  + CollectionTarget
  Show  size=150,130  + ClipPlayer clips=levelflow/pop
    Icon  at=0,8 size=104,104  + Image picture=pieces/Deriz1_0 keepAspect touchable=no
    Count  at=34,-36 size=110,52  + Text style=count size=44 wrap=no
    Tick  at=38,-32 size=56,56 active=no  + Image picture=kit/ticked touchable=no
