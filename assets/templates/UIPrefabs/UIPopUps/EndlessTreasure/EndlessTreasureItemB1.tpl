# A node of the second list.
EndlessTreasureItemB1 : UIPrefabs/UIPopUps/EndlessTreasure/EndlessTreasureItemB2
  _Image1  + Image picture=kit/card_gold
