# What lies over the board and the head-up display for a while.
cover  + Canvas sortingLayer=Overlay order=10  + Group
  tutoral  anchor=stretch  + ClipPlayer clips=deriz/eui/under_forms
    mask  anchor=stretch active=no  + ClipPlayer clips=deriz/eui/veil
      shade  anchor=stretch  + Image color=#22093DC8 touchable=no
    # Holes are only drawn into the mask. An "arrow" is where the arrow's tip goes; unturned, it points down.
    top  anchor=top
      target  at=-217,-166
        hole  size=232,138 layer=EHole active=no  + Image picture=kit/plate_white touchable=no
        arrow  at=0,-76 angle=180
      move  at=217,-166
        hole  size=232,138 layer=EHole active=no  + Image picture=kit/plate_white touchable=no
        arrow  at=0,-76 angle=180
      bear  at=0,-149
        hole  scale=1.08 layer=EHole active=no  + Image picture=baker/head touchable=no
          hat  at=-2,66  + Image picture=baker/hat touchable=no
    bottom  anchor=bottom
      hammer : deriz/eui/booster_spot  at=-166,68
      horizon : deriz/eui/booster_spot  at=-24,68
      vertical : deriz/eui/booster_spot  at=118,68
      dice : deriz/eui/booster_spot  at=260,68
    # The panel grows by the height of the text.
    hint  size=720,0 active=no  + ClipPlayer clips=deriz/eui/bubble
      panel  size=660,76  + Image picture=kit/bubble touchable=no
        tap  anchor=bottom at=0,2 size=380,52 active=no  + Image picture=kit/plate_white color=#6B35A8 touchable=no
          Text  at=0,2 size=340,44  + Text style=count size=26 shrink=0.6 wrap=no  + EliminateFont fontType=Word
          # The tap that continues mustn't press a button as well, nor the second half of a double tap what lies below.
          Shield  size=4000,4000  + Image color=#00000000  + Button
      contain  at=0,2 size=560,0  + Text style=body size=32 color=#7A3F14 fit=height  + EliminateFont fontType=Word
    handHook  active=no  + ClipPlayer clips=deriz/eui/hand
      finger
        ripple  size=104,104  + Image picture=effects/ring color=#FFF6C8 touchable=no
        hand  size=88,99 pivot=0.406,0.955 angle=22  + Image picture=board/hand touchable=no
    arrow  active=no  + ClipPlayer clips=deriz/eui/arrow
      show  size=96,96 pivot=bottom  + Image picture=board/arrow touchable=no

  uiPropMask  anchor=stretch active=no  + Group  + ClipPlayer clips=deriz/eui/veil
    propMaskCanvas  anchor=stretch
      propMask  anchor=stretch  + Image color=#22093DC8
    top  anchor=top
      hammerHint : deriz/eui/explanation
        icon  + Image picture=icons/hammer
      horizonHint : deriz/eui/explanation
        icon  + Image picture=icons/brush
      verticalHint : deriz/eui/explanation
        icon  + Image picture=icons/cannon
      shuffleHint : deriz/eui/explanation
        icon  + Image picture=icons/dice
    bottom  anchor=bottom
      props : deriz/eui/boosters

  basket  at=0,-60 active=no  + ClipPlayer clips=deriz/eui/basket  + EliminateMessager
    load
      rays  size=460,460  + Image picture=kit/rays color=#FFF3A0 touchable=no
      basket  size=200,200  + Image picture=icons/basket touchable=no
      missle  at=-84,92 size=84,84  + Image picture=pieces/Missle_0 touchable=no
      bomb  at=84,92 size=84,84  + Image picture=pieces/Bomb_0 touchable=no
      exchange  at=0,132 size=84,84  + Image picture=pieces/Exchange_0 touchable=no

  levelComplete  anchor=stretch active=no  + ClipPlayer clips=deriz/eui/banner  + EliminateMessager
    shade  anchor=stretch  + Image color=#22093D90 touchable=no
    rays  at=0,110 size=760,760  + Image picture=kit/rays color=#FFF3A0 touchable=no
    confetti  at=0,60  + Particles picture=kit/plate_white number=70 delay=0.35 length=0.25 life=1.3,1.9 speed=500,1150 \
        spread=130 gravity=900 drag=1.6 area=300,20 size=12,20 angle=0,360 spin=-500,500 growth=0,1;0.8,1;1,0 \
        colors=#F42C45;#22B8F7;#5CC62F;#FFCB1F;#C466FB;#FFC2DA
    baker  at=0,176 size=300,350  + Image picture=baker/figure_cheering touchable=no
    banner  anchor=stretchX at=0,-10 size=0,220  + Image picture=board/banner touchable=no
      Text  at=0,14 size=660,100  + Text style=title size=70 shrink=0.6 outline=#8A1150 wrap=no  + EliminateFont fontType=Word

  tapToContinue  anchor=bottom at=0,196 active=no  + ClipPlayer clips=deriz/eui/tap_to_continue
    plate  size=500,76  + Image picture=kit/plate_dark color=#FFFFFFD8 touchable=no
    Text  at=0,2 size=450,60  + Text style=count size=38 shrink=0.6 wrap=no  + EliminateFont fontType=Word
