# Above everything, and touches pass through it.
ErrorPromptUIForm  anchor=stretch  + Canvas order=30000  + ErrorPromptUIForm kind=Fixed fixedHierarchy backdrop=Pentrate
  _Text  size=620,0  + Canvas order=30002
    + Text style=title size=38 outline=#470F8C fit=height  + Lauguage id=823 unableSetHeight
    Plate  anchor=stretch size=56,44  + Canvas order=30001  + Image picture=kit/plate_dark touchable=no
