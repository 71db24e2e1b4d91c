Caption  anchor=left pivot=left size=140,64  + Text style=body size=24 shrink=0.8 align=left
