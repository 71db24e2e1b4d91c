Rays  size=820,820  + Image picture=kit/rays color=#FFE9A8A0 touchable=no  + ClipPlayer clips=levelflow/rays
