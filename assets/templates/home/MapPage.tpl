# The orders: 1 level buttons, 2 the one under the avatar, 3 clouds, 4 the avatar, 5 all that doesn't scroll.
MapPage  anchor=stretch  + LogonUIForm pushedBack=2 glow=home/effect_guanka_anniu
  BG  anchor=stretch
    "Scroll View"  anchor=stretch pivot=topLeft  + ScrollRectBase useDrag=no elastic=no  + MainUIScrollRectInsideCtrl
      Content  anchor=stretchBottom  + SlideList item=home/MapRow direction=Up
        Cloud  anchor=bottomLeft pivot=bottom size=720,900  + Canvas order=3
          Bank  anchor=stretch at=0,130  + Image picture=map/cloud_bank touchable=no
          Near  anchor=bottom at=-210,262 scale=1.3  + Image picture=map/cloud touchable=no  + ClipPlayer clips=home/sail
          Far  anchor=bottom at=230,250 scale=-1,1  + Image picture=map/cloud touchable=no  + ClipPlayer clips=home/sail
          Ribbon : home/ComingSoon  anchor=bottom at=0,228 scale=0.8
            Baker  at=0,128 scale=0.85  + Image picture=baker/peek_happy touchable=no
        # On the level that was played last: what it has brought flies from here into the entrances.
        WonLevel  anchor=bottomLeft size=0,0 tag=_TagWonLevel
        Avatar : home/Pin  anchor=bottomLeft pivot=0.5,0.18 scale=0.66  + Canvas order=4
  HeadUp  anchor=stretch  + Canvas order=5  + ColumnScale height=200  + CompetitionPanel
    + MapHeadUp upDownWait=0.1 upDownTime=0.4 upDownMove=320 upDownResilience=14 \
        leftRightWait=0.2 leftRightTime=0.4 leftRightMove=200 leftRightResilience=16 waiting=0.6
    AvatarMainUp : home/Pin  pivot=0.5,1.25  + Image picture=map/pin_up
      Head  at=0,-9
    AvatarMainDown : home/Pin  pivot=0.5,0.25
    MysteryBoxEntrance : videos/FlyingBox
    # The entrances of events stand in these three.
    Left : home/LeftColumn
    Right : home/RightColumn
    Collect  anchor=stretchTop pivot=top size=0,260  + ScreenTopSafeArea
      MainCollect : rewards/collect/Widget
    ClearanceBtn  anchor=bottom pivot=bottom at=0,150 size=460,140
      CompetitionBG  size=640,260  + Image picture=kit/glow touchable=no
      CompetitionPlay : kit/LargeButton  size=460,128  + ClipPlayer clips=levelflow/breathe
        Label  name=CompetitionPlayText  + Text size=50
    Top  anchor=stretchTop pivot=top size=0,150  + ScreenTopSafeArea
      Awning : home/TopAwning
      HeadPortrait : social/Head  anchor=topLeft at=72,-92 scale=0.88  + Button
      Lives : levelflow/LifeCounter  anchor=top at=-76,-102 size=256,64
        Add  name=LiveAddImage
        TeamFreeLives : kit/Badge  anchor=right at=-24,-2
          Count  name=TeamFreeLivesText
      Coins : home/CoinCounter  anchor=top at=204,-102 size=272,64  + MainCionColumn
