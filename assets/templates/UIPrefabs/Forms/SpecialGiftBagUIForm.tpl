SpecialGiftBagUIForm  anchor=stretch  + Canvas  + SpecialGiftBagUIForm kind=PopUp backdrop=Translucence
  Window : commerce/OfferWindow
    Head/Awning  + Image picture=kit/awning_super
    Head/Title  + Text outline=#470F8C  + Lauguage id=1631
    Stage/Picture  + Image picture=shop/weekly
    Goods/_Item
      Cell1 : rewards/PackCell  scale=0.8
      Cell2 : rewards/PackCell  scale=0.8
      Cell3 : rewards/PackCell  scale=0.8
      Cell4 : rewards/PackCell  scale=0.8
