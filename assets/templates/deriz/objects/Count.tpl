count  scale=0.01  + Text style=count
