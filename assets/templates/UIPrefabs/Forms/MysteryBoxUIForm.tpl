MysteryBoxUIForm  anchor=stretch  + Canvas  + MysteryBoxUIForm kind=PopUp backdrop=Translucence
  Stage  size=680,1040
    Rays : levelflow/Rays  at=0,60
    Glow  at=0,50 size=620,620  + Image picture=kit/glow color=#F8CFFFB0 touchable=no
    Ribbon  at=0,420 size=620,112  + Image picture=kit/ribbon_purple
      Title  at=0,10 size=440,72  + Text style=title size=56 outline=#470F8C shrink=0.55 wrap=no  + Lauguage id=11003
    _Close : kit/CloseButton  at=296,500
    Shadow  at=0,-166 size=380,64  + Image picture=kit/glow color=#1A0F45 touchable=no
    Box  at=0,-170 pivot=bottom size=400,380  + Image color=#FFFFFF00  + ClipPlayer clips=videos/box
      Prize  at=0,-30 size=150,150  + Image picture=icons/bomb touchable=no
      Body  + Image picture=videos/box touchable=no
      Lid  at=-150,30 pivot=0.125,0.58 size=400,380  + Image picture=videos/box_lid touchable=no
    Line  at=0,-262 size=600,100  + Text style=count size=36 outline=#470F8C shrink=0.7  + Lauguage id=11005
    _Open : videos/VideoButton  at=0,-410  + ClipPlayer clips=levelflow/breathe
      Label  + Lauguage id=11006
