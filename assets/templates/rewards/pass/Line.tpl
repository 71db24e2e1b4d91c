# A picture and what it means.
Line  size=548,100  + Image picture=kit/row touchable=no
  Icon  anchor=left at=64,3 size=84,84  + Image picture=icons/chest7 keepAspect touchable=no
  Words : kit/Paragraph  at=52,3 size=400,80  + Text size=30 align=left
