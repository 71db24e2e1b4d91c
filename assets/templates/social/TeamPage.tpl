TeamPage : home/Page  + TeamUIForm labelHeight=79.15 waitingLabelHeight=39.576
  Wallpaper  + Image picture=kit/wallpaper_green
  Header/Title  + Lauguage id=9403
  Header
    Resources : home/CoinCounter  anchor=top at=0,-70 size=272,64  + CionColumn
      Add  active=no
  Body  anchor=stretchY at=0,-4 size=720,-300  + ClearOfNotch
    LockedFace  size=680,0  + Image picture=kit/panel  + Column fit spacing=14 padding=0,56,0,84
      Friends  size=560,340  + Image picture=teams/friends touchable=no
      Chat : social/Benefit
        Icon  + Image picture=icons/chat
        Words  + Lauguage id=10207
      Lives : social/Benefit
        Icon  + Image picture=icons/lives
        Words  + Lauguage id=10208
      Races : social/Benefit
        Icon  + Image picture=icons/flag
        Words  + Lauguage id=10209
      Gap  size=0,6
      LockedText  size=520,96  + Image picture=kit/plate_inset touchable=no
        Lock  anchor=left at=56,2 size=68,68  + Image picture=icons/lock touchable=no
        Words  anchor=stretch at=34,0 size=-130,-16  + Text style=counter size=38 shrink=0.6 wrap=no  + Lauguage id=10205 unableSetHeight
      UnlockBtn : kit/LargeButton  size=500,128  + ClipPlayer clips=levelflow/breathe
        Label  + Text size=56  + Lauguage id=10206
    TabBar  anchor=stretch active=no
      SearchTab : social/Tab  anchor=top at=-146,-46
        Label  + Lauguage id=10200
      CreateTab : social/Tab  anchor=top at=146,-46
        Label  + Lauguage id=10201
      Sheet  anchor=stretch at=0,-38 size=8,-44  + Image picture=kit/panel touchable=no
    Faces  anchor=stretch  + FadeIn seconds=0.16 from=24,0
      SearchFace  anchor=stretch at=0,-38 size=-76,-132 active=no
        SearchInput : kit/InputField  anchor=top at=-52,-52 size=512,80  + InputField limit=0  + InputRules name longest=15
          Placeholder  + Lauguage id=10202
        SearchBtn : kit/RoundButton  anchor=top at=262,-56
          Icon  + Image picture=icons/search
        Teams  anchor=stretch at=0,-50 size=0,-116  + ScrollRectBase content=TeamList useDrag=no  + MainUIScrollRectInsideCtrl
          TeamList  anchor=stretchTop  + SlideItemBase item=TeamItem spacing=6 margin=0
        _NoNetwork : social/NoList  at=0,-40
      CreateFace  at=0,-34 size=540,0 active=no  + Column fit spacing=28
        Panel : social/TeamPanel
        CreateBtn : levelflow/PriceButton
          Label  + Lauguage id=10201
          Price : levelflow/Price
    ChatFace  anchor=stretch active=no
      Chat  anchor=stretch at=0,6 size=-24,-228  + ScrollRectBase content=Rows useDrag=no  + MainUIScrollRectInsideCtrl
        Rows  anchor=stretchBottom pivot=bottom  + Column fit spacing=4 padding=0,16,0,8  + ChatList
      Fetching : social/Spinner  active=no
      NoChat : social/NoList  size=620,520  + Image picture=kit/panel_small touchable=no
        Words  + Lauguage id=1711
      Plate  anchor=top pivot=top at=0,-4 size=692,112  + Image picture=kit/row
        ChatBadge  anchor=left at=66,3 size=96,96  + Image picture=badges/Item1 touchable=no
        ChatName  at=4,4 size=440,64  + Text style=heading size=44 color=#412162 align=left shrink=0.65 wrap=no
        TeamInfoBtn  anchor=right at=-60,1 size=84,84  + Image picture=kit/info  + Button
      AskLivesBtn : kit/GreenButton  anchor=bottomLeft at=134,66 size=228,88
        Face  + Image picture=kit/button_pink_88
        Heart  anchor=left at=46,4 size=68,68  + Image picture=icons/life touchable=no
        Label  anchor=top pivot=top at=34,0 size=128,79  + Text size=36 outline=#8A1150  + Lauguage id=10221
        Cooldown  at=34,-12 size=128,34  + Text style=label size=27 outline=#54527F shrink=0.7 wrap=no
      Field  anchor=bottomRight pivot=right at=-16,66 size=440,88  + Image picture=kit/input touchable=no
        ChatInput  anchor=stretch size=-36,0  + RectMask  + InputField keepsFocus  + InputRules longest=500 anyBlanks
          Placeholder  anchor=stretch size=-12,-12  + Text style=heading size=30 color=#9A5A2AC0 align=left wrap=no
            + Lauguage id=10222
          # The caret stays clear of the sign below. A tenth of the free width is at the left.
          Text  anchor=stretch pivot=0.1,0.5 size=-58,-12  + Text style=counter size=30 align=left shrink=1 wrap=no
        Sending : social/Spinner  anchor=right at=-42,0 size=56,56 active=no
