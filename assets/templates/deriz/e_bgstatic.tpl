# The background and the cells as one picture, which stands in for them while nothing shakes or slides.
baked  at=0,0,100  + Sprite sortingLayer=Background size=1,1  + EliminateBackground normal=normal
