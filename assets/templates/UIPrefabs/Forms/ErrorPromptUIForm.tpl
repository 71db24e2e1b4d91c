# Above everything, and touches pass through it.
ErrorPromptUIForm  anchor=stretch  + Canvas order=30000  + ErrorPromptUIForm kind=Fixed fixedHierarchy
  _Text  size=640,160  + Text style=title size=42 outline=#470F8C shrink=0.7  + Lauguage id=823 unableSetHeight
