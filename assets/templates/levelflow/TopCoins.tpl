# The player's coins above a form that sells something.
TopCoins : home/CoinCounter  anchor=top at=204,-102 size=272,64  + LevelCionColumn
