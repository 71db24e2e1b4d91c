# The orders: 20 the rim, 25 to 75 the rows, 80 the avatar, 90 the head.
WinStreakMainUIForm  anchor=stretch  + Canvas  + WinStreakMainUIForm numberHeight=47 viewShare=0.62
  + CoversHome  + FadeIn seconds=0
  Wall  anchor=stretch  + Image picture=kit/wallpaper_blue tiled
  m_ScrollView  anchor=stretch  + Scroller content=m_Content elastic=no  + ScrollView adapt=no
    m_Content  anchor=stretchTop pivot=top
      Lemonade  anchor=stretchY at=0,-170 size=680,-776  + Image picture=rewards/lemonade touchable=no  + RectMask
        Slice1  anchor=0.86,0.07 size=150,150 angle=20  + Image picture=rewards/lemon color=#FFFFFFB0 touchable=no
        Slice2  anchor=0.1,0.44 size=90,90  + Image picture=rewards/lemon color=#FFFFFFB0 touchable=no
        Slice3  anchor=0.8,0.88 size=170,170 angle=-15  + Image picture=rewards/lemon color=#FFFFFFB0 touchable=no
        Fish1  anchor=0.5,0.12 at=40,0 scale=0.8  + Image picture=rewards/fish_red touchable=no
          + WinStreakFishSpine speed=36 startX=-100 endX=260
        Fish2  anchor=0.5,0.58 at=120,0 scale=-0.7,0.7  + Image picture=rewards/fish_green touchable=no
          + WinStreakFishSpine speed=28 startX=-100 endX=260
        Fish3  anchor=0.5,0.82 at=-20,0 scale=0.75  + Image picture=rewards/fish_purple touchable=no
          + WinStreakFishSpine speed=44 startX=-100 endX=260
        Fizz  + Particles picture=rewards/fizz loop number=70 length=4 life=3,4 speed=50,110 size=14,40 spread=14 \
            area=620,1300 gradient=0,#FFFFFF00;0.1,#FFFFFF;0.8,#FFFFFF;1,#FFFFFF00
      sliderRect  anchor=top pivot=bottom at=-200,0 size=38,100  + Image color=#7D0630 touchable=no
        Stripes  anchor=stretch size=-6,0  + Image picture=rewards/straw_red tiled touchable=no
        sliderValueRect  anchor=bottom pivot=bottom size=32,0  + Image picture=rewards/straw_green tiled touchable=no
      Berth  anchor=top at=-28,0 size=0,0
      Deck  anchor=top size=0,0  + Canvas order=80
        avatar : rewards/streak/Teapot  + WinStreakAvatar
  Header  anchor=stretchTop pivot=top size=0,150  + Canvas order=90  + ScreenTopSafeArea
    Awning : home/TopAwning  at=0,-150
    Title  anchor=top at=0,-62 size=480,84  + Text style=title size=62 shrink=0.5 wrap=no  + Lauguage id=10620
    m_Close : kit/CloseButton  anchor=topRight at=-58,-66
    m_Time : events/Timer  anchor=top at=0,-172
    inputField : kit/InputField  anchor=topLeft at=90,-170 size=150,70 active=no  + InputField limit=3 digitsOnly
