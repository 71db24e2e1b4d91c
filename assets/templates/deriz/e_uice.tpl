# It is drawn as part of an area.
piece : deriz/e_part
