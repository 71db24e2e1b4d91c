LevelUpdaterDemo : devtools/Scene  + LevelUpdaterDemo
  Window
    Head/Title  + Text text="Level packs"
    About  + Text text="Fetches the packs that the remote parameter level_update lists from the developer's host, and unpacks them."
    Progress : kit/Bar
    Status  size=530,90  + Text style=counter shrink=0.6
    Download : kit/GreenButton
      Label  + Text text=Download
