piece : deriz/e_diaper6
