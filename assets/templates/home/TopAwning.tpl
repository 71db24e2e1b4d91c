# Its upper part hangs above the screen, where it fills a notch. At the sides it meets those of the neighbouring pages.
TopAwning  anchor=stretchTop pivot=bottom at=0,-72 size=20,280  + Image picture=kit/awning_top_normal
