WinStreakItem3 : UIPrefabs/UIPopUps/WinStreak/WinStreakItem1  size=720,230.31
  Stop/Number  scale=1.2
  Float  anchor=bottom at=196,30 size=0,0  + ClipPlayer clips=home/bob
    Glow  at=0,80 size=300,300  + Image picture=kit/glow touchable=no
    Ice  size=190,130  + Image picture=rewards/ice touchable=no
    winStreakGiftBox : rewards/streak/GiftBox  at=0,94 scale=1.15  + Button
    giftDisplayPopupPoint  at=0,130
