LogLine  anchor=stretchBottom pivot=bottom size=0,0  + Text size=22 align=topLeft shrink=1 fit=height
