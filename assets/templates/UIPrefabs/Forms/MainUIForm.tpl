# `fixedHierarchy` keeps the map below all other forms, even a late reward that opens while the game loads.
MainUIForm  anchor=stretch  + Canvas
  + MainUIForm fixedHierarchy slidingTime=0.3 slidingCurve=OutCubic redSprite=kit/badge_red  + Group
  Pager  anchor=stretch  + ScrollRectBase horizontal vertical=no
    Content  anchor=stretch
      Before : home/Page  + NullUIForm
        Wallpaper  + Image picture=kit/wallpaper_cream
        Header/Title  active=no
      Shop : commerce/ShopPage
      Leaderboard : social/LeaderboardPage
      LogonUIForm : home/MapPage
      TeamUIForm : social/TeamPage
      SettingsUIForm : home/SettingsPage
      After : home/Page  + NullUIForm
        Wallpaper  + Image picture=kit/wallpaper_blue
        Header/Title  active=no
  Navigation  anchor=stretchBottom at=0,68 size=0,136  + Canvas order=10
    + Navigation slidingTime=0.3 slidingCurve=OutCubic widthTime=0.25 lateralTime=0.25 zoomScale=1.3 zoomTime=0.14 \
        reduceScale=1.12 reduceTime=0.14 riseTime=0.25 risePos=28 riseCurve=OutBack reductionTime=0.18 returnTime=0.18 \
        returnPos=-20
    Bar  anchor=stretchBottom pivot=bottom at=0,-24 size=0,144  + Image picture=kit/tab_bar
    dragBar  at=0,-22 size=180,196  + Image picture=kit/tile_pink touchable=no
    ShopIcon  at=-292,-20 size=96,96  + Image picture=icons/basket touchable=no
    RanksIcon  at=-158,-20 size=96,96  + Image picture=icons/trophy touchable=no
    MapIcon  at=0,28 size=96,96 tag=prop  + Image picture=icons/bakery touchable=no
    TeamIcon  at=158,-20 size=108,108  + Image picture=icons/team touchable=no
      TeamRedDot : kit/Badge  at=42,36 active=no
        Count  name=TeamRedDotText
    SettingsIcon  at=292,-20 size=96,96  + Image picture=kit/settings touchable=no
    Tabs  anchor=stretch  + Row
      ShopTab : home/Tab  + NavigationBtn icon=ShopIcon
        Text  + Lauguage id=9400
      RanksTab : home/Tab  + NavigationBtn icon=RanksIcon
        Text  + Lauguage id=9401
      MapTab : home/Tab  + NavigationBtn icon=MapIcon
        Text  + Lauguage id=9402
      TeamTab : home/Tab  + NavigationBtn icon=TeamIcon
        Text  + Lauguage id=9403
      SettingsTab : home/Tab  + NavigationBtn icon=SettingsIcon
        Text  + Lauguage id=9404
