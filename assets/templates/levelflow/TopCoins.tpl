# The player's coins above a form that sells something.
TopCoins : home/CoinCounter  anchor=top at=160,-100  + LevelCionColumn
