Choice  anchor=stretch
  Caption : devtools/Caption  at=6,0
  Control : devtools/Choice  anchor=right pivot=right
