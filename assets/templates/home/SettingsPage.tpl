SettingsPage : home/Page  + SettingsUIForm
  Wallpaper  + Image picture=kit/wallpaper_blue
  Header/Title  + Lauguage id=9404
  Sheet  at=0,-12 size=680,0  + Image picture=kit/panel  + Column fit spacing=14 padding=0,62,0,66
    Profile : kit/Inset  size=560,190
      Headitem : social/Head  at=-200,18  + Button
      NameLine  at=70,18 size=380,76
        Name  at=-40,0 size=300,72  + Image picture=kit/input  + Button
          Text  anchor=stretch size=-48,-12  + Text style=heading color=#5B2434 wrap=no
        NameEedit : kit/RoundButton  at=158,-2 scale=0.8
          Icon  + Image picture=icons/pencil
      PlayerID  at=0,-69 size=530,32  + Text style=small shrink=0.6 wrap=no  + Lauguage unableSetHeight
    Switches  size=560,150  + Row spacing=30
      Sound : home/SettingsTile
        Face  + Image picture=kit/round_green
        Slant  name=SoundSlant
        Label  + Lauguage id=9410
      Music : home/SettingsTile
        Face  + Image picture=kit/round_green
        Icon  + Image picture=icons/music
        Slant  name=MusicSlant
          Icon  + Image picture=icons/music
        Label  + Lauguage id=9411
    Language : kit/BlueButton  size=500,88
      Label  name=LanguageText at=24,4 size=-150,-16  + Lauguage id=214
      Icon  anchor=left at=58,4 size=54,54  + Image picture=icons/globe
    contactUs : kit/GreenButton  size=500,88
      Label  at=24,4 size=-150,-16  + Lauguage id=9413
      Icon  anchor=left at=58,4 size=54,54  + Image picture=icons/send
    FBBG  size=560,0  + Column fit spacing=14
      FBLogin : kit/BlueButton  size=500,88
        Label  + Lauguage id=9417
      FBLogout : kit/RedButton  size=500,88
        Label  + Lauguage id=9418
      TestLogin : kit/BlueButton  size=500,88
        Label  + Lauguage id=9417
      TestLogout : kit/RedButton  size=500,88
        Label  + Lauguage id=9418
    SaveYourProgress : kit/BlueButton  size=500,88
      Label  + Lauguage id=9419
    ResumePurchase : kit/BlueButton  size=500,88
      Label  + Lauguage id=9420
    DeleteUser : kit/RedButton  size=500,88
      Label  + Lauguage id=271
    Links  size=560,44  + Row spacing=20
      TermsOfService  size=270,44  + Text style=body size=25 color=#0B6FD6 shrink=0.6 wrap=no  + Lauguage id=9415  + Button
      PrivacyPolicy  size=270,44  + Text style=body size=25 color=#0B6FD6 shrink=0.6 wrap=no  + Lauguage id=9416  + Button
    Version  size=300,28  + Text style=small wrap=no
