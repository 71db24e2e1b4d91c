# Scale it rather than resizing it.
Head  size=128,128  + HeadItem
  Picture  size=108,108  + Image picture=avatars/head6
  Frame  size=136,136  + Image picture=avatars/headRect1 touchable=no
  RedDot  at=44,44 size=36,36 active=no  + Image picture=kit/badge_red touchable=no
