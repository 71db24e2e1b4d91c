# The prize wheel. Field n lies n x 45 - 22.5 degrees clockwise from the top, so that it is upright under the pointer.
Dial  size=560,560  + TurntableDial time=4 lightOn=Texture/Turntable/lightON lightOff=Texture/Turntable/lightOFF lightTime=0.5 \
    curve="smooth;0,0;0.05,0.0975;0.1,0.19;0.2,0.36;0.3,0.51;0.4,0.64;0.5,0.75;0.6,0.84;0.7,0.91;0.8,0.96;0.9,0.99;1,1"
  Stand  at=0,-236  + Image picture=videos/stand touchable=no
  _RollPanel  size=500,500  + Image picture=videos/dial touchable=no
    _RewardLiset
      Field1 : videos/Field  angle=-22.5
      Field2 : videos/Field  angle=-67.5
      Field3 : videos/Field  angle=-112.5
      Field4 : videos/Field  angle=-157.5
      Field5 : videos/Field  angle=-202.5
        Glow  active=yes
      Field6 : videos/Field  angle=-247.5
      Field7 : videos/Field  angle=-292.5
      Field8 : videos/Field  angle=-337.5
  Rim  + Image picture=videos/rim touchable=no
  _Light
    Bulb1  at=50,251 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb2  at=142,213 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb3  at=213,142 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb4  at=251,50 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb5  at=251,-50 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb6  at=213,-142 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb7  at=142,-213 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb8  at=50,-251 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb9  at=-50,-251 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb10  at=-142,-213 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb11  at=-213,-142 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb12  at=-251,-50 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb13  at=-251,50 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb14  at=-213,142 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb15  at=-142,213 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
    Bulb16  at=-50,251 size=64,64  + Image picture=Texture/Turntable/lightOFF touchable=no
  Pointer  at=0,278 size=80,100 pivot=0.5,0.64  + Image picture=videos/pointer touchable=no  + ClipPlayer clips=videos/pointer
