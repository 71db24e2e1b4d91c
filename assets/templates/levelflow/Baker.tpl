# Looks over the awning of a window's head.
Baker  at=0,172  + Image picture=baker/peek touchable=no  + ClipPlayer clips=levelflow/baker
