EndlessTreasureB : commerce/Pantry
  + EndlessTreasureB kind=PopUp backdrop=Translucence opening=Not pools=EndlessTreasureItemB2,EndlessTreasureItemB1
  _ItemPos1 : commerce/TreasureLine
    First  at=-168,160
    Second  at=-168,-135
    Third  at=-168,-430
  _ItemPos2 : commerce/TreasureLine
    First  at=168,160
    Second  at=168,-135
    Third  at=168,-430
