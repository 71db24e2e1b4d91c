FlyingIcon  size=64,64  + Image picture=icons/ticket keepAspect touchable=no  + ClipPlayer clips=rewards/icon_flight
