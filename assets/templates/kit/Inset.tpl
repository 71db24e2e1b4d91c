# A sunken field on a panel's paper; its size is what shows.
Inset  size=530,140
  Bed  anchor=stretch size=40,40  + Image picture=kit/inset
