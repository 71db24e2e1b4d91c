Confetti  + Particles picture=kit/white number=70 length=0.5 life=1.6,2.6 speed=500,1100 size=12,22 angle=0,360  \
    spin=-400,400 direction=90 spread=130 area=360,20 gravity=700 drag=1.4 growth="0,1;0.8,1;1,0"  \
    colors=#FF6FA5;#FFCB1F;#22B8F7;#5CC62F;#C466FB;#FFFFFF
