# The cub on its mat. The level puts it on the top edge of the board.
minigame  + SortingGroup sortingLayer=EItemBottom order=-10
  + EliminateMiniGame flyPositionRateCurve=smooth;0,0;0.5,0.4;1,1 flySpeed=1.6 shakeToFlyTime=0.6 \
      soapChangeCleanSkinTime=0.9
  mat  at=0,0.34  + Sprite picture=baby/mat order=-1
  baby : deriz/objects/Baby  at=0,0.24  + Skeleton clips=deriz/objects/baby play=idle_normal1 skin=clean
  places
    body  at=0,0.9
    cloth  at=0,0.8
    unicorn  at=0.05,0.62
    diaper  at=0,0.45
    bottle  at=0.2,0.9
    bearHat  at=0,1.9
    bearCloth  at=0,0.8
    bearSocks  at=0,0.4
  toys
    Bear  at=-0.98,0.6 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyBear_0 order=12
    Panda  at=0.98,0.6 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyPanda_0 order=12
    Car  at=-1.55,0.5 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyCar_0 order=13
    Doughnut  at=1.55,0.5 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyDoughnut_0 order=13
    Rabbit  at=-2.05,0.64 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyRabbit_0 order=11
    GiftBox  at=2.05,0.64 scale=0.58 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=pieces/MiniGameToyGiftBox_0 order=11
  effects
    soapBubble  at=0,0.6 active=no
      + Particles picture=pieces/Bubble_0 number=14 length=1.6 loop life=1.2,1.8 speed=0.3,0.8 spread=70 \
          size=0.18,0.42 area=1.3,0.6 growth=0,0.2;0.2,1;0.9,1;1,0 order=20
      foam  at=0,-0.15
        + Particles picture=effects/puff number=12 length=1.5 loop life=1.4,1.6 speed=0,0.1 size=0.4,0.6 area=1.2,0.2 \
            growth=0,0;0.2,1;0.8,1;1,0 order=19
    diaperGas  at=0,0.5 active=no
      + Particles picture=effects/puff color=#9CC24ACC number=6 length=1.8 loop life=1.2,1.6 speed=0.6,0.9 spread=150 \
          size=0.3,0.45 radius=0.5,0.6 growth=0,0.3;0.6,1;1,0 order=20
    wantToDrinkMilkTears  at=0,1.4 active=no
      left  at=-0.3,0
        + Particles picture=effects/ball color=#7FD4FF number=6 length=0.8 loop life=0.5,0.6 speed=1.2,1.6 \
            direction=150 spread=20 gravity=6 size=0.1,0.14 order=20
      right  at=0.3,0
        + Particles picture=effects/ball color=#7FD4FF number=6 length=0.8 loop life=0.5,0.6 speed=1.2,1.6 \
            direction=30 spread=20 gravity=6 size=0.1,0.14 order=20
    bottlePopHint  at=1.25,1.7 active=no  + ClipPlayer clips=deriz/objects/baby_gift
      show  + Sprite picture=baby/wish order=20
    towelDone : effects/Sparkles  at=0,1 active=no  + Particles number=12 order=20
    clothStart : effects/Sparkles  at=0,0.8 active=no  + Particles number=12 order=20
    unicornDone : effects/Sparkles  at=0,0.8 active=no  + Particles number=12 order=20 picture=effects/heart color=#FF7FA8
    diaperDone : effects/Sparkles  at=0,0.5 active=no  + Particles number=12 order=20
    bearHatDone : effects/Sparkles  at=0,1.9 active=no  + Particles number=12 order=20 picture=effects/heart color=#FF7FA8
    bearSocksDone : effects/Sparkles  at=0,0.4 active=no  + Particles number=12 order=20
    bearClothDone : effects/Sparkles  at=0,0.8 active=no  + Particles number=12 order=20
