# Follows a prop that the baker has thrown.
tail  + Trail time=0.25 width=0.4 taper=0.1 gradient=0,#FFF3A0;1,#FF6FA500 sortingLayer=Effects order=7900  + EliminateClear
