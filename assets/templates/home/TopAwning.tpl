# Most of it hangs above the screen, where it fills a notch.
TopAwning  anchor=stretchTop pivot=top at=0,108 size=0,180  + Image picture=kit/awning_top_normal
