# A node of the first list.
EndlessTreasureItemB2 : commerce/TreasureCell  + EndlessTreasureItem scale=0.85 scale2=0.7 scale3=0.6
