PreferencesDemo : devtools/Scene  + PreferencesDemo names=PreferencesDemo
  Window
    Head/Title  + Text text=Preferences
    About  + Text text="The key S stores a record with the time, L reads it, and the space bar saves the set."
    Status  size=530,90  + Text style=counter
