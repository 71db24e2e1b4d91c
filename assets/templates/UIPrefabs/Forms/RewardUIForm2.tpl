RewardUIForm2  anchor=stretch  + Canvas
  + RewardUIForm2 kind=Fixed step=0.12 popTime=0.3 popScale=1.25 fadeTime=0.3 declineDelay=0.8
  _Mask  anchor=stretch  + Image color=#1A0A30
  _Title  size=720,1280  + ClipPlayer clips=rewards/title
    Light  at=0,10  + ClipPlayer clips=rewards/rays
      Rays  size=900,900  + Image picture=kit/rays color=#FFE9A070 touchable=no
      Glow  size=640,640  + Image picture=kit/glow color=#FFD87090 touchable=no
    Confetti  at=0,380  + Particles picture=icons/star number=26 life=0.9,1.5 speed=350,800 size=22,44 spread=200 \
        gravity=900 drag=1 spin=-200,200 delay=0.15 gradient=0,#FFFFFF;0.7,#FFFFFF;1,#FFFFFF00
    Banner  at=0,358
      Ribbon  size=640,112  + Image picture=kit/ribbon_pink touchable=no
      Baker  at=0,146  + Image picture=baker/peek_happy touchable=no
      Words  at=0,10 size=460,76  + Text style=title size=54 outline=#8A1150 shrink=0.55 wrap=no  + Lauguage id=9220
  # A layout for each number of items, from one up.
  _Reward  at=0,10
    Layout1
      Slot1  at=0,0 scale=1.9  + RewardItemData appears=0 flies=0
    Layout2
      Slot1  at=-130,0 scale=1.5  + RewardItemData appears=0 flies=0
      Slot2  at=130,0 scale=1.5  + RewardItemData appears=1 flies=1
    Layout3
      Slot1  at=-205,0 scale=1.25  + RewardItemData appears=0 flies=0
      Slot2  at=0,0 scale=1.25  + RewardItemData appears=1 flies=1
      Slot3  at=205,0 scale=1.25  + RewardItemData appears=2 flies=2
    Layout4
      Slot1  at=-120,105 scale=1.25  + RewardItemData appears=0 flies=0
      Slot2  at=120,105 scale=1.25  + RewardItemData appears=1 flies=1
      Slot3  at=-120,-105 scale=1.25  + RewardItemData appears=2 flies=2
      Slot4  at=120,-105 scale=1.25  + RewardItemData appears=3 flies=3
    Layout5
      Slot1  at=-205,105 scale=1.25  + RewardItemData appears=0 flies=0
      Slot2  at=0,105 scale=1.25  + RewardItemData appears=1 flies=1
      Slot3  at=205,105 scale=1.25  + RewardItemData appears=2 flies=2
      Slot4  at=-102,-105 scale=1.25  + RewardItemData appears=3 flies=3
      Slot5  at=102,-105 scale=1.25  + RewardItemData appears=4 flies=4
    Layout6
      Slot1  at=-205,105 scale=1.25  + RewardItemData appears=0 flies=0
      Slot2  at=0,105 scale=1.25  + RewardItemData appears=1 flies=1
      Slot3  at=205,105 scale=1.25  + RewardItemData appears=2 flies=2
      Slot4  at=-205,-105 scale=1.25  + RewardItemData appears=3 flies=3
      Slot5  at=0,-105 scale=1.25  + RewardItemData appears=4 flies=4
      Slot6  at=205,-105 scale=1.25  + RewardItemData appears=5 flies=5
    Layout7
      Slot1  at=-102,180 scale=1.1  + RewardItemData appears=0 flies=0
      Slot2  at=102,180 scale=1.1  + RewardItemData appears=1 flies=1
      Slot3  at=-205,0 scale=1.1  + RewardItemData appears=2 flies=2
      Slot4  at=0,0 scale=1.1  + RewardItemData appears=3 flies=3
      Slot5  at=205,0 scale=1.1  + RewardItemData appears=4 flies=4
      Slot6  at=-102,-180 scale=1.1  + RewardItemData appears=5 flies=5
      Slot7  at=102,-180 scale=1.1  + RewardItemData appears=6 flies=6
    Layout8
      Slot1  at=-205,180 scale=1.1  + RewardItemData appears=0 flies=0
      Slot2  at=0,180 scale=1.1  + RewardItemData appears=1 flies=1
      Slot3  at=205,180 scale=1.1  + RewardItemData appears=2 flies=2
      Slot4  at=-102,0 scale=1.1  + RewardItemData appears=3 flies=3
      Slot5  at=102,0 scale=1.1  + RewardItemData appears=4 flies=4
      Slot6  at=-205,-180 scale=1.1  + RewardItemData appears=5 flies=5
      Slot7  at=0,-180 scale=1.1  + RewardItemData appears=6 flies=6
      Slot8  at=205,-180 scale=1.1  + RewardItemData appears=7 flies=7
  _TapToContinue  at=0,-420 active=no
    Words  size=620,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
      + ClipPlayer clips=levelflow/breathe
  _TapToContinueBtn  anchor=stretch active=no  + Image color=#00000000
  _ADBtn : kit/LargeButton  at=0,-380 size=480,128 active=no
    Label  at=44,6 size=-160,-24  + Text size=56  + Lauguage id=9221
    Video  anchor=left at=76,6 size=80,80  + Image picture=icons/video touchable=no
  _NoThanks  at=0,-510 size=400,80 active=no  + Button
    Words  anchor=stretch  + Text style=title size=34 outline=#470F8C wrap=no  + Lauguage id=9222
