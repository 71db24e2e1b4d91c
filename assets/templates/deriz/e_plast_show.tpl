plasticine  + EliminateVirusShow area=plasticine order=-1
