# A layout for each number of items, from one up.
Layouts
  Layout1
    Slot1  at=0,0 scale=1.9  + RewardItemData appears=0 flies=0
  Layout2
    Slot1  at=-130,0 scale=1.5  + RewardItemData appears=0 flies=0
    Slot2  at=130,0 scale=1.5  + RewardItemData appears=1 flies=1
  Layout3
    Slot1  at=-205,0 scale=1.25  + RewardItemData appears=0 flies=0
    Slot2  at=0,0 scale=1.25  + RewardItemData appears=1 flies=1
    Slot3  at=205,0 scale=1.25  + RewardItemData appears=2 flies=2
  Layout4
    Slot1  at=-120,105 scale=1.25  + RewardItemData appears=0 flies=0
    Slot2  at=120,105 scale=1.25  + RewardItemData appears=1 flies=1
    Slot3  at=-120,-105 scale=1.25  + RewardItemData appears=2 flies=2
    Slot4  at=120,-105 scale=1.25  + RewardItemData appears=3 flies=3
  Layout5
    Slot1  at=-205,105 scale=1.25  + RewardItemData appears=0 flies=0
    Slot2  at=0,105 scale=1.25  + RewardItemData appears=1 flies=1
    Slot3  at=205,105 scale=1.25  + RewardItemData appears=2 flies=2
    Slot4  at=-102,-105 scale=1.25  + RewardItemData appears=3 flies=3
    Slot5  at=102,-105 scale=1.25  + RewardItemData appears=4 flies=4
  Layout6
    Slot1  at=-205,105 scale=1.25  + RewardItemData appears=0 flies=0
    Slot2  at=0,105 scale=1.25  + RewardItemData appears=1 flies=1
    Slot3  at=205,105 scale=1.25  + RewardItemData appears=2 flies=2
    Slot4  at=-205,-105 scale=1.25  + RewardItemData appears=3 flies=3
    Slot5  at=0,-105 scale=1.25  + RewardItemData appears=4 flies=4
    Slot6  at=205,-105 scale=1.25  + RewardItemData appears=5 flies=5
  Layout7
    Slot1  at=-102,180 scale=1.1  + RewardItemData appears=0 flies=0
    Slot2  at=102,180 scale=1.1  + RewardItemData appears=1 flies=1
    Slot3  at=-205,0 scale=1.1  + RewardItemData appears=2 flies=2
    Slot4  at=0,0 scale=1.1  + RewardItemData appears=3 flies=3
    Slot5  at=205,0 scale=1.1  + RewardItemData appears=4 flies=4
    Slot6  at=-102,-180 scale=1.1  + RewardItemData appears=5 flies=5
    Slot7  at=102,-180 scale=1.1  + RewardItemData appears=6 flies=6
  Layout8
    Slot1  at=-205,180 scale=1.1  + RewardItemData appears=0 flies=0
    Slot2  at=0,180 scale=1.1  + RewardItemData appears=1 flies=1
    Slot3  at=205,180 scale=1.1  + RewardItemData appears=2 flies=2
    Slot4  at=-102,0 scale=1.1  + RewardItemData appears=3 flies=3
    Slot5  at=102,0 scale=1.1  + RewardItemData appears=4 flies=4
    Slot6  at=-205,-180 scale=1.1  + RewardItemData appears=5 flies=5
    Slot7  at=0,-180 scale=1.1  + RewardItemData appears=6 flies=6
    Slot8  at=205,-180 scale=1.1  + RewardItemData appears=7 flies=7
