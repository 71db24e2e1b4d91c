Spinner  size=104,104  + Image picture=kit/spinner touchable=no  + ClipPlayer clips=social/spin
