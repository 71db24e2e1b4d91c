Targets : devtools/match/Counts
  slots  + Row spacing=32
    slot1 : devtools/match/Count
    slot2 : devtools/match/Count
    slot3 : devtools/match/Count
    slot4 : devtools/match/Count
