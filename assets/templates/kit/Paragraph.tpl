Paragraph  size=520,150  + Text style=heading shrink=0.7  + Lauguage
