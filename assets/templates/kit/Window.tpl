# A pop-up's panel under its awning. Set the height: it includes 20 of air above and 30 below, and the paper is free
# from 170 below the top to 60 above the bottom, 540 wide. With `+ Column fit` the height follows the children.
Window  size=660,700  + Image picture=kit/panel
  Head  anchor=top pivot=top at=0,-20 size=620,140
    Awning  at=0,12  + Image picture=kit/awning_normal  + ClipPlayer clips=kit/awning
    Title  at=0,24 size=500,84  + Text style=title size=62 shrink=0.5 wrap=no  + Lauguage
    Baker  at=0,172 active=no  + Image picture=baker/peek touchable=no
    Close : kit/CloseButton  at=304,74
