ShopUIForm : commerce/Shop  + Canvas  + ShopUIForm kind=PopUp backdrop=Translucence opening=Not
  + CoversHome
  Background/List  + Scroller
