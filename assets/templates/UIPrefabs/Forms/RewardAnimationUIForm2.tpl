RewardAnimationUIForm2  anchor=stretch  + Canvas
  + RewardAnimationUIForm2 kind=Fixed step=0.1 effect=UIPrefabs/UIReward/Arrival \
      lifeScale=1.5 lifeScaleTime=0.45 lifeScaleCurve=OutBack lifeFlyTime=0.45 lifeFlyCurve=InQuad \
      coinScale=1.3 coinScaleTime=0.2 coinRandom=100,70 coinAppearScale=0.3 coinAppearRandomTime=0.6 \
      coinAppearTime=0.15 coinDrop=-50 shadowDrop=-14 coinDropTime=0.22 coinDropCurve=InOutSine \
      coinFlyTime=0.45 coinFlyCurve=InCubic \
      propRecoil=70 propRecoilTime=0.28 propRecoilCurve=OutQuad propFlyTime=0.4 propFlyCurve=InCubic
  # Swallows touches, so that nothing opens between a reward and what its giver does next.
  _BG  anchor=stretch  + Image color=#00000000
