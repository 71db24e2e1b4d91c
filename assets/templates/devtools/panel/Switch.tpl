Switch  anchor=stretch
  Caption : devtools/Caption  at=6,0 size=170,64
  Control : kit/Toggle  anchor=right at=-66,0  + Toggle reach=0,64
