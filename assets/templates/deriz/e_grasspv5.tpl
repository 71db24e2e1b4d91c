piece : deriz/e_grasspv1
