ShopUIForm : commerce/Shop  + Canvas  + ShopUIForm kind=PopUp backdrop=Translucence opening=Not
  Background/List  + Scroller
