# Frozen in, and then fidgeting.
piece : deriz/objects/Block
  wave/show
    frozen : deriz/objects/Art  + Sprite picture=objects/penguin_1  + LifeShow from=1
    thawed  + LifeShow from=-1 to=0  + Skeleton clips=deriz/objects/penguin
      + EliminateRandomSpine random groups=[{"clips":["hop","waddle"],"timeGap":"2,4"},{"clips":["waddle"],"timeGap":"3,6"}]
      body : deriz/objects/Art  + Sprite picture=objects/penguin_0
