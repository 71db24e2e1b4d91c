EndlessTreasureA : commerce/Pantry
  + EndlessTreasureA kind=PopUp backdrop=Translucence opening=Not pools=EndlessTreasureItemA1
  _ItemPos1 : commerce/TreasureLine
