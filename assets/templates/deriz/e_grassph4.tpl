piece : deriz/e_grassph1
