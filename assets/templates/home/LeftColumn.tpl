# The entrances at the map's left edge, from the top.
LeftColumn  anchor=topLeft pivot=topLeft size=124,0  + Column spacing=12 padding=0,40,0,0 fit
  # The star chest
  # Mail
  # Videos
  # The wheel
  # Offers
