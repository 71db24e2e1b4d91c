# A player's name. The outline is that of the gold look.
Name  size=260,44  + Text style=heading color=#412162 outline=#5B2410 align=left shrink=0.7 wrap=no  + NameItem
