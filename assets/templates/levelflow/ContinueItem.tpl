ContinueItem  size=118,150  + ClipPlayer clips=levelflow/continue_item
  Icon  at=0,8 scale=0.85  + Image picture=icons/bomb touchable=no
  Amount  at=22,-44 size=90,50  + Text style=count size=40 wrap=no
