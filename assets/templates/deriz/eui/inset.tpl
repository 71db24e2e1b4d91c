inset  size=262,168  + Image picture=kit/inset touchable=no
