ExplanationLine : kit/Inset  size=540,164
  Picture  at=-178,0 size=160,150
  Words : kit/Paragraph  at=88,0 size=330,140  + Text size=30 align=left
