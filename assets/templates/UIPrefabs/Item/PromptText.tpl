PromptText  size=320,80  + Text style=gold size=56 wrap=no
