SelectBadgeUIForm  anchor=stretch  + Canvas  + SelectBadgeUIForm kind=PopUp backdrop=Translucence
  Window : kit/Window  at=0,-20 size=660,1060
    Head/Awning  + Image picture=kit/awning_green
    Head/Title  + Text outline=#0E5428  + Lauguage id=10212
    Head/Close  name=_Close
    Badges  anchor=stretch at=0,-54 size=-104,-228  + Scroller content=_Content
      _Content  anchor=stretchTop  + SlideItemBase item=SelectBadgeItem margin=0
