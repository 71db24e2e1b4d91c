GameTools : devtools/SceneTools  + JudgeDraw
  Page
    FPS  anchor=topRight pivot=topRight at=-12,-4 size=170,36  + FPS
      + Text size=24 color=#00FF00 outline=#0E3418 align=right wrap=no
