CoinFountain  + Particles picture=icons/coin number=14 length=1.4 loop life=1.2,1.5 speed=440,620 size=40,60  \
    spin=-200,200 direction=90 spread=80 area=160,10 gravity=900 growth="0,0.4;0.15,1;0.85,1;1,0"
