CloseButton  size=96,96  + Image picture=kit/close  + Button
