# Most of it hangs above the screen, where it fills a notch. At the sides it meets those of the neighbouring pages.
TopAwning  anchor=stretchTop pivot=top at=0,108 size=20,180  + Image picture=kit/awning_top_normal
