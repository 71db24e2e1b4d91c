LivesOffer  size=640,124  + Image picture=kit/row_gold  + PassCheckLivesItem
  Ticket  anchor=left at=70,4 size=108,108  + Image picture=icons/ticket touchable=no
  Title : kit/Heading  at=-48,26 size=270,40  + Text align=left  + Lauguage id=1620
  Words : kit/Paragraph  at=-48,-18 size=270,52  + Text size=25 align=left  + Lauguage id=10639
  m_Activate : kit/SmallButton  anchor=right at=-122,4 size=196,64
    Face  + Image picture=kit/button_blue_64
    Label  + Text outline=#0A3F90  + Lauguage id=10631
