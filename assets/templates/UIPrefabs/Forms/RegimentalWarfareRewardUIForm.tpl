RegimentalWarfareRewardUIForm  anchor=stretch  + Canvas  + FadeIn darkens=0.45
  + RegimentalWarfareRewardUIForm kind=Fixed fadeTime=0.45 cell=UIPrefabs/UIPopUps/CollectActivity/CollectRewardItem
  _Mask  anchor=stretch  + Image color=#1A0A30
  _Title  size=720,1280  + ClipPlayer clips=rewards/title
    Light  at=0,10  + ClipPlayer clips=rewards/rays
      Rays  size=900,900  + Image picture=kit/rays color=#FFE9A070 touchable=no
      Glow  size=640,640  + Image picture=kit/glow color=#FFD87090 touchable=no
    Banner  at=0,320
      Ribbon  size=640,112  + Image picture=kit/ribbon_orange touchable=no
      Baker  at=0,146  + Image picture=baker/peek_happy touchable=no
      Words  at=0,10 size=460,76  + Text style=title size=54 outline=#8A2C06 shrink=0.55 wrap=no  + Lauguage id=9220
  _Path
    Bend  at=200,150
  _Reward  at=0,10 scale=2.4
  _TapToContinue  at=0,-380 active=no
    Words  size=620,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
  _TapToContinueBtn  anchor=stretch active=no  + Image color=#00000000  + Button pressScale=1
