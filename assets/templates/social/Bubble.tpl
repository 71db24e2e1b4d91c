Bubble  pivot=top size=340,150  + Image picture=kit/bubble  + SpeechBubble drop=50
  Up  anchor=top at=0,2  + Image picture=kit/bubble_tail_up touchable=no
  Down  anchor=bottom at=0,6  + Image picture=kit/bubble_tail_down touchable=no
