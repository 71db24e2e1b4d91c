piece : deriz/e_diaper3
