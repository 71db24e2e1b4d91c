Identity  size=640,30  + Text style=counter size=22 shrink=0.6 align=left wrap=no
