virus  + EliminateVirusShow area=virus order=-1 \
    bubbles=overlays/virus_bubble_0,overlays/virus_bubble_1,overlays/virus_bubble_2,overlays/virus_bubble_3,overlays/virus_bubble_4,overlays/virus_bubble_5
