EmailUIForm  anchor=stretch  + Canvas  + EmailUIForm kind=PopUp backdrop=Translucence
  Outside  anchor=stretch  + Image color=#00000000
  Window : kit/Window  at=0,-50  + Column fit spacing=20 padding=0,20,0,84
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  name=titleText  + Text size=52 outline=#0A3F90 shrink=0.6
    Head/Close  name=closeButton
    Head/Baker  at=0,150 size=190,190 active=yes  + Image picture=icons/mail
    Paper  size=540,330  + Image picture=kit/plate_paper touchable=no
      Letter  anchor=stretch size=-48,-28  + Scroller content=contentText
        contentText  anchor=stretchTop pivot=top  + Text style=counter size=29 align=topLeft shrink=1 fit=height
    Items : kit/Inset  size=540,150
      giftDisplayRoot1  size=360,112 scale=1.45  + Row
      giftDisplayRoot2  size=128,128
        giftBoxButton  size=128,128  + Image picture=icons/gift3  + Button
          Info  at=52,-38 size=48,48  + Image picture=kit/info touchable=no
        giftDisplayPopupPoint  at=0,20 size=0,0
    claimButton : kit/LargeButton
      Label  name=claimButtonText  + Text size=58
