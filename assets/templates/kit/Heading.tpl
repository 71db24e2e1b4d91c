Heading  size=530,44  + Text style=heading shrink=0.65 wrap=no  + Lauguage unableSetHeight
