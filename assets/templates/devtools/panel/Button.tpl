Button  anchor=stretch
  Control : devtools/Button  size=312,64
