Price  anchor=right at=-94,6 size=136,80  + Text style=buttonLarge size=52 shrink=0.6 wrap=no
