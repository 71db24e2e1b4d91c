Tab  size=135,136  + Image color=#00000000
  Text  size=180,44 scale=0.88  + Text style=title size=34 outline=#8A1150 shrink=0.6 wrap=no  + Lauguage
