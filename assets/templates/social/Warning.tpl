# What the player loses by leaving the team.
Warning : kit/Inset  size=540,130
  Sign  anchor=left at=66,2 size=88,88  + Image picture=icons/warning touchable=no
  _Prompt : kit/Paragraph  at=56,0 size=380,108  + Text size=29 color=#BE0B3B align=left
