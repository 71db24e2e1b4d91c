# Everything that the engine can show, in one picture.
Workbench  + Camera
  Canvas  + Canvas
    Paper  anchor=stretch  + Image picture=kit/wallpaper_blue tiled

    Form  at=0,180 size=680,570  + Image picture=kit/panel
      Baker  anchor=top at=0,58 scale=0.9  + Skeleton clips=workbench/baker play=idle
        head  at=0,8  + Image picture=baker/head
          eyes  at=0,-6  + Image picture=baker/eyes_open
          mouth  at=0,-42  + Image picture=baker/mouth_smile
          hat  at=-2,66  + Image picture=baker/hat
      Awning  anchor=top at=0,-62 size=712,164  + Image picture=kit/awning_normal
        Title  at=0,10 size=480,90  + Text text=Workbench style=title
      Close  anchor=topRight at=-30,0  + Image picture=kit/close  + Button
      Languages  at=0,-42 size=620,400  + Image picture=kit/inset
        Left  at=-140,0 size=260,380  + Column spacing=0
          EN  size=260,56  + Text text="Well done!" style=count outline=#8A1150
          FR  size=260,56  + Text text="Ça, c'est génial" style=count outline=#0A3F90
          DE  size=260,56  + Text text="Größte Süßigkeit" style=count outline=#0E5428
          IT  size=260,56  + Text text="Che bontà!" style=count outline=#470F8C
          ES  size=260,56  + Text text="¡Mañana más!" style=count outline=#8A2C06
          PT  size=260,56  + Text text=Parabéns style=gold size=40
        Right  at=140,0 size=260,380  + Column spacing=0
          RU  size=260,56  + Text text=Играть! style=gold size=40
          CN  size=260,56  + Text text=开始游戏 style=count outline=#7D0630 font=Font/font_ui
          TC  size=260,56  + Text text=開始遊戲 style=count outline=#0A3F90
          JP  size=260,56  + Text text=レベル目標 style=count outline=#0E5428 font=Font/Common_Ja
          KR  size=260,56  + Text text=시작하기 style=count outline=#470F8C
          Note  size=250,60  + Text text="A long text shrinks and wraps to fit its box." style=small

    Shelf  at=-178,-290 size=370,400  + Image picture=kit/panel_small
      List  at=0,5 size=296,310  + Scroller
        Content  anchor=stretchTop pivot=top  + Column spacing=2 padding=4 fit
          Row1 : workbench/row
          Row2 : workbench/row
            Icon  + Image picture=icons/bomb
            Name  + Text text=Bomb
          Row3 : workbench/row
            Icon  + Image picture=icons/bee material=grey
            Name  + Text text=Locked
          Row4 : workbench/row
            Icon  + Image picture=icons/star
            Name  + Text text=Star
          Row5 : workbench/row
          Row6 : workbench/row

    Stage  at=178,-290 size=370,400  + Image picture=kit/panel_small
      Night  at=0,5 size=300,314  + Image picture=kit/plate_dark  + RectMask
        Strip  at=0,0 scale=100  + Mesh material=Workbench/Strip
        Orbit  at=0,25  + ClipPlayer clips=workbench/orbit
          Bee  at=100,0
            Trail  + Trail width=0.22 taper=0 time=0.9 gradient=0,#FFF3A0;0.5,#FF6FA5C0;1,#C466FB00
            Body  size=72 angle=90  + Image picture=icons/bee
        Sparks  at=0,25  + Particles picture=icons/star number=16 length=1 loop life=0.8,1.2 speed=70,130 \
            size=26,46 spin=-200,200 gravity=40 seed=4 growth=0,0.4;0.3,1;1,0
        Chest  at=0,25 size=104  + Image picture=icons/chest3_open

    Sound  anchor=bottom at=-245,108 size=132,64  + Toggle isOn
      On  + Image picture=kit/toggle_on
        Knob  at=34,-2  + Image picture=kit/knob
      Off  + Image picture=kit/toggle_off
        Knob  at=-34,-2  + Image picture=kit/knob
    Volume  anchor=bottom at=-245,42 size=180,36  + Image picture=kit/bar_track  + Slider value=0.6
      Fill  anchor=stretch size=-10,-10  + Image picture=kit/bar_pink
      Handle  size=56  + Image picture=kit/knob
    Play  anchor=bottom at=10,70 size=320,138  + Image picture=kit/button_green_88  + Button
      Label  at=0,10 size=230,60  + Text text=Play! style=button
    Nickname  anchor=bottom at=258,80 size=170,72  + Image picture=kit/input  + InputField text=Hazel
      Text  anchor=stretch size=-32,0  + Text style=counter
