# The form adds a section to the content for each in devtools/gm/gm_controls.cpp.
GMUIForm  anchor=stretch  + Canvas  + GMUIForm kind=Fixed
  Paper  anchor=stretch  + Image color=#FFF6E0
  List  anchor=stretch at=0,-66 size=0,-132  + Scroller
    Content  anchor=stretchTop pivot=top  + Column fit spacing=16 padding=0,32,0,40
      Identities  size=680,0  + Column fit spacing=2 padding=0,16  + Image picture=kit/plate_inset
        DeviceIdText : devtools/panel/Identity
        UserIdText : devtools/panel/Identity
        FBIdText : devtools/panel/Identity
        FirstLoginUserIdText : devtools/panel/Identity
        ArchiveIdText : devtools/panel/Identity
  Head  anchor=stretchTop pivot=top size=0,132  + Image color=#0B6FD6
    Title  at=0,-20 size=460,70  + Text text="Test panel" style=title size=52 outline=#0A3F90 wrap=no
    Close : kit/CloseButton  anchor=right at=-58,-20
