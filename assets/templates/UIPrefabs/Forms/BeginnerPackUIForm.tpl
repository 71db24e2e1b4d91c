BeginnerPackUIForm  anchor=stretch  + Canvas  + BeginnerPackUIForm kind=PopUp backdrop=Translucence
  Window : commerce/OfferWindow
    Head/Awning  + Image picture=kit/awning_blue
    Head/Title  + Text outline=#0A3F90  + Lauguage id=1610
    Stage/Picture  + Image picture=shop/starter
