ShopUIForm : commerce/Shop  + Canvas  + ShopUIForm kind=PopUp backdrop=Translucence opening=Not
  + CoversHome  + FadeIn seconds=0
  Background/List  + Scroller
