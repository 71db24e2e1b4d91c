music  + MusicShow color=#FFC63638 bandWidth=0.7 lines=-0.3,-0.15,0,0.15,0.3 lineWidth=0.018 lineColor=#FFF3A0C8 \
    notes=objects/note_gold,objects/note_pink,objects/note_teal noteSize=0.34 noteWaveRange=0.17 noteWaveSpeed=2.2
