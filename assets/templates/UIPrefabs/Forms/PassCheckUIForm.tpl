PassCheckUIForm  anchor=stretch  + Canvas  + PassCheckUIForm tourCurve=InOutSine moveCurve=InOutQuad rowLead=230
  + CoversHome  + FadeIn seconds=0
  Free  anchor=0,0,0.5,1  + Image color=#FCE6BC
  Paid  anchor=0.5,0,1,1  + Image color=#FFC636
  Body  anchor=stretch
    m_ScrollView  anchor=stretch at=0,-195 size=0,-390  + Scroller content=m_Content  + ScrollView adapt=no
      m_Content  anchor=stretchTop pivot=top
      WelcomeGift  anchor=top at=-204,-204 size=280,196 active=no  + Canvas order=6  + Image color=#00000000
    Header  anchor=stretchTop pivot=top size=0,396  + Canvas order=10
      Wall  anchor=stretch  + Image picture=kit/wallpaper_purple tiled
      Glow  anchor=top at=-230,-220 size=360,300  + Image picture=kit/glow touchable=no
      Baker  anchor=top at=-270,-216 size=168,196  + Image picture=baker/figure_cheering touchable=no
      Ticket  anchor=top at=-132,-214 size=130,130  + Image picture=icons/ticket touchable=no
        + ClipPlayer clips=levelflow/wobble
      Shelf  anchor=stretchBottom pivot=bottom at=0,-8 size=40,98  + Image picture=kit/row touchable=no
      Top  anchor=stretchTop pivot=top size=0,150
        Awning : home/TopAwning  at=0,-144  + Image picture=kit/awning_top_gold
        Title  anchor=top at=0,-58 size=480,84  + Text style=title size=62 outline=#8F4708 shrink=0.5 wrap=no
          + Lauguage id=1620
        m_Introduce  anchor=topLeft at=56,-62 size=72,72  + Image picture=kit/info  + Button
        m_Close : kit/CloseButton  anchor=topRight at=-58,-62
      m_Time : events/Timer  anchor=top at=176,-162 scale=0.85
      m_Activate : kit/GreenButton  anchor=top at=166,-246 size=330,88
        Label  + Lauguage id=10631
      m_Activate2  anchor=top at=166,-242 size=260,52 scale=1.3  + Image picture=kit/label_gold touchable=no
        Words  anchor=stretch at=18,2 size=-84,-8  + Text style=label size=30 outline=#8F4708 shrink=0.6 wrap=no
          + Lauguage id=10632
        Tick  anchor=left at=30,0 size=48,48  + Image picture=kit/ticked touchable=no
      m_scheduleBG : kit/Bar  anchor=bottom at=0,44 size=440,36 scale=1.3  + Button pressScale=0.98
        Fill  name=m_Slider
        m_SliderText  anchor=stretch at=0,1  + Text style=label wrap=no
        Ticket  anchor=left at=-6,0 size=62,62  + Image picture=icons/ticket touchable=no
        m_SliderLv  anchor=right at=6,0 size=60,60  + Image picture=rewards/biscuit_plain touchable=no
          m_SliderLvText  anchor=stretch at=0,1  + Text style=label size=24 outline=#4A2010 wrap=no
        m_SliderCoin  anchor=right at=6,0 size=64,64  + Image picture=icons/piggy_bank touchable=no
        Effects : rewards/Sparkle  anchor=right size=0,0
