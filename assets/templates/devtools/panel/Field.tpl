Field  anchor=stretch
  Caption : devtools/Caption  at=6,0
  Control : devtools/Field  anchor=right pivot=right
