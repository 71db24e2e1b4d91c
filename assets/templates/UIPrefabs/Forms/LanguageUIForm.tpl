LanguageUIForm  anchor=stretch  + Canvas  + LanguageUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-20 size=660,860
    Head/Title  + Lauguage id=9412
    Head/Close  name=close
    EN : home/LanguageButton  at=-138,200  + LanguageBtn language=EN
      Flag  + Image picture=icons/language_en
      Label  + Text text=English
    DE : home/LanguageButton  at=138,200  + LanguageBtn language=DE
      Flag  + Image picture=icons/language_de
      Label  + Text text=Deutsch
    FR : home/LanguageButton  at=-138,100  + LanguageBtn language=FR
      Flag  + Image picture=icons/language_fr
      Label  + Text text=Français
    ES : home/LanguageButton  at=138,100  + LanguageBtn language=ES
      Flag  + Image picture=icons/language_es
      Label  + Text text=Español
    IT : home/LanguageButton  at=-138,0  + LanguageBtn language=IT
      Flag  + Image picture=icons/language_it
      Label  + Text text=Italiano
    PT : home/LanguageButton  at=138,0  + LanguageBtn language=PT
      Flag  + Image picture=icons/language_pt
      Label  + Text text=Português
    RU : home/LanguageButton  at=-138,-100  + LanguageBtn language=RU
      Flag  + Image picture=icons/language_ru
      Label  + Text text=Русский
    JP : home/LanguageButton  at=138,-100  + LanguageBtn language=JP
      Flag  + Image picture=icons/language_jp
      Label  + Text text=日本語
    KR : home/LanguageButton  at=-138,-200  + LanguageBtn language=KR
      Flag  + Image picture=icons/language_kr
      Label  + Text text=한국어
    CN : home/LanguageButton  at=138,-200  + LanguageBtn language=CN
      Flag  + Image picture=icons/language_cn
      Label  + Text text=简体中文
    TC : home/LanguageButton  at=0,-300  + LanguageBtn language=TC
      Flag  + Image picture=icons/language_tc
      Label  + Text text=繁體中文
